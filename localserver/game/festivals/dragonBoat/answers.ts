import { boost, cheer, findBoat, infoOf, pass, resetRaces, startRace } from './activity';
import { openChest, ranksOf, recordOf } from './boatRecords';
import { reward } from '../../goods';
import type { Handlers } from '../../requests';

/** The race around the map. */
export const answers: Handlers = {
  CmdActivityDragonBoatInfoReqMsg: (_, { store }) => infoOf(store),
  CmdActivityDragonBoatStartReqMsg: (_, { store }) => ({ cmdActivityDragonBoat: startRace(store) }),
  CmdActivityDragonBoatResetReqMsg: (_, { store }) => resetRaces(store),
  CmdActivityDragonBoatCheerReqMsg: (_, { store }) => cheer(store),
  CmdActivityDragonBoatCountRewardReqMsg: ({ refId }, { store }) => ({
    ...reward(store, openChest(store, refId)),
    rewardIdList: recordOf(store).taken,
  }),
  CmdActivityDragonBoatRankReqMsg: (question, { game, role }) => ranksOf(game, role!, question),
  CmdActivityDragonBoatGetReqMsg: (_, { store }) => ({ cmdActivityDragonBoat: findBoat(store) }),
  CmdActivityDragonBoatAccerateReqMsg: (_, { store }) => ({ cmdActivityDragonBoat: boost(store) }),
  CmdActivityDragonBoatEventReqMsg: (report, { store }) => ({ cmdActivityDragonBoat: pass(store, report) }),
};
