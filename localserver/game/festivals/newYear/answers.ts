import { reward } from '../../goods';
import type { Handlers } from '../../requests';
import { counter, shop, signIns } from './trade';

/** New Year. Clients find the rows of their pages by themselves. */
export const answers: Handlers = {
  CmdActivityNewYear2021SignInfoReqMsg: (_, { store }) => signIns.state(store),
  CmdActivityNewYear2021RewardDailyReqMsg: ({ day }, { store }) => ({
    ...reward(store, signIns.take(store, day)),
    tlRewardDailyId: signIns.state(store).tlRewardDailyId,
  }),

  CmdActivityNewYear2021RechargeInfoReqMsg: (_, { store }) => shop.state(store),

  CmdActivityNewYear2021ExchangeInfoReqMsg: (_, { store }) => ({ tlCmdActivityGoods: counter.rows(store) }),
  CmdActivityNewYear2021ExchangeReqMsg({ num, refId }, { store }) {
    const { tlCmdActivityGoods: CmdActivityGoods, ...gained } = counter.exchange(store, refId, num);
    return { ...gained, CmdActivityGoods };
  },
};
