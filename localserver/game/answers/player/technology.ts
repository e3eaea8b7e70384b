import { helpWith } from '../../people/leagueHelp';
import { counter, develop, finishResearch, ownCost } from '../../player/research';
import type { Handlers } from '../../requests';
import { BEHEMOTH } from '../../world/things';
import { worldOf } from '../../world/World';

export const answers: Handlers = {
  /** Whether a beast is there that has what the player lacks. */
  CmdItemTipsInfoReqMsg(_, { game, role }) {
    const world = worldOf(game);
    const home = world.homeOf(role!);
    return { primitiveMonster: !!home && !!world.nearest(home, ({ worldType }) => worldType === BEHEMOTH) };
  },

  CmdTechDevelopConsumeGoldReqMsg: ({ refId }, { game, role, store }) => ({
    gold: String(ownCost(store, refId)),
    ...helpWith(game, role!, refId),
  }),

  CmdTechDevelopLevelUpReqMsg({ lackItemId, refId }, { store }) {
    develop(store, refId, lackItemId);
    return {};
  },

  CmdTechRestrictLevelUpReqMsg({ consumeDiamond, refId }, { store }) {
    counter(store, refId, consumeDiamond);
    return {};
  },

  /** Clients tell when research that they saw running must be over. */
  CmdTechLevelUpIsFinishReqMsg(_, { store }) {
    finishResearch(store);
    return {};
  },
};
