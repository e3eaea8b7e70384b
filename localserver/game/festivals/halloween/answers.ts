import { reward } from '../../goods';
import { claimStep, hangUp, lanternState } from './lanterns';
import { clearRubbish } from './rubbish';
import { counter, sales, signIns } from './trade';
import type { Handlers } from '../../requests';
import { worldOf } from '../../world/World';

export const answers: Handlers = {
  CmdActivityHalloweenSignInfoReqMsg: (_, { store }) => signIns.state(store),
  CmdActivityHalloweenRewardDailyReqMsg: ({ day }, { store }) => ({
    ...reward(store, signIns.take(store, day)),
    tlRewardDailyId: signIns.state(store).tlRewardDailyId,
  }),

  CmdActivityHalloweenRechargeInfoReqMsg: (_, { store }) => sales.state(store),

  CmdActivityHalloweenExchangeInfoReqMsg: (_, { store }) => ({ tlCmdActivityGoods: counter.rows(store) }),
  CmdActivityHalloweenExchangeReqMsg({ num, refId }, { store }) {
    const { tlCmdActivityGoods: CmdActivityGoods, ...gained } = counter.exchange(store, refId, num);
    return { ...gained, CmdActivityGoods };
  },

  CmdActivityHalloweenClearRubbishReqMsg(_, { store }) {
    clearRubbish(store);
    return {};
  },

  CmdActivityHalloweenLampInfoReqMsg: (_, { game, store }) => lanternState(game, store),
  CmdActivityHalloweenLampDonateReqMsg({ num }, { game, store }) {
    hangUp(game, store, num);
    worldOf(game).forts.step();
    return lanternState(game, store);
  },
  CmdActivityHalloweenLampRewardReqMsg: ({ refId }, { game, store }) => ({
    ...reward(store, claimStep(game, store, refId)),
    tlRewardDailyId: lanternState(game, store).tlPointRewardId,
  }),
};
