import { reward } from '../../goods';
import type { Handlers } from '../../requests';
import { counter, signIns } from './trade';

export const answers: Handlers = {
  CmdActivityLaborSignInfoReqMsg: (_, { store }) => signIns.state(store),
  CmdActivityLaborRewardDailyReqMsg: ({ day }, { store }) => ({
    ...reward(store, signIns.take(store, day)),
    tlRewardDailyId: signIns.state(store).tlRewardDailyId,
  }),

  CmdActivityLaborExchangeInfoReqMsg: (_, { store }) => ({ tlCmdActivityGoods: counter.rows(store) }),
  CmdActivityLaborExchangeReqMsg({ num, refId }, { store }) {
    const { tlCmdActivityGoods: CmdActivityGoods, ...gained } = counter.exchange(store, refId, num);
    return { ...gained, CmdActivityGoods };
  },
};
