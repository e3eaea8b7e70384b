import { counter, shop, signIns, steam } from './kitchen';
import { reward } from '../../../goods';
import type { Handlers } from '../../../requests';

/** The Dragon Boat Festival, without its race. */
export const answers: Handlers = {
  CmdActivityDragonBoatSignInfoReqMsg: (_, { store }) => signIns.state(store),
  CmdActivityDragonBoatSignRewardReqMsg: ({ day }, { store }) => ({
    ...reward(store, signIns.take(store, day)),
    tlRewardDailyId: signIns.state(store).tlRewardDailyId,
  }),

  CmdActivityDragonBoatDumplingsReqMsg: ({ num, refId }, { store }) => reward(store, steam(store, refId, num)),

  CmdActivityDragonBoatExchangeInfoReqMsg: (_, { store }) => ({ tlCmdActivityGoods: counter.rows(store) }),
  CmdActivityDragonBoatExchangeReqMsg({ num, refId }, { store }) {
    const { tlCmdActivityGoods: CmdActivityGoods, ...gained } = counter.exchange(store, refId, num);
    return { ...gained, CmdActivityGoods };
  },

  CmdActivityDragonBoatHappyReqMsg: (_, { store }) => ({
    tlCmdActivityDragonBoatRecharge: shop.state(store).tlCmdActivityGoods.map(({ buyTimes: num, refId }) => ({ refId, num })),
  }),
};
