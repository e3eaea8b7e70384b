/*
 * Hands each request of the dragon boat race to one function of the activity, which works on the
 * player's store; all but the first wrap the result as `cmdActivityDragonBoat`.
 */
import { boost, findBoat, infoOf, pass, startRace } from '../../activities/dragonBoat';
import type { Handlers } from '../../requests';

/** The race around the map. */
export const answers: Handlers = {
  CmdActivityDragonBoatInfoReqMsg: (_, { store }) => infoOf(store),
  CmdActivityDragonBoatStartReqMsg: (_, { store }) => ({ cmdActivityDragonBoat: startRace(store) }),
  CmdActivityDragonBoatGetReqMsg: (_, { store }) => ({ cmdActivityDragonBoat: findBoat(store) }),
  CmdActivityDragonBoatAccerateReqMsg: (_, { store }) => ({ cmdActivityDragonBoat: boost(store) }),
  CmdActivityDragonBoatEventReqMsg: (report, { store }) => ({ cmdActivityDragonBoat: pass(store, report) }),
};
