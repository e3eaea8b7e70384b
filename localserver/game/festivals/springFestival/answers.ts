import { reward } from '../../goods';
import type { Handlers } from '../../requests';
import { write } from './couplets';
import { counter, gifts } from './gifts';
import { pointsOf, takeLevel, taskRows } from './points';

export const answers: Handlers = {
  CmdActivitySpringFestivalSignInfoReqMsg: (_, { store }) => gifts.state(store),
  CmdActivitySpringFestivalRewardDailyReqMsg: ({ day }, { store }) => ({
    ...reward(store, gifts.take(store, day)),
    ...gifts.state(store),
  }),

  CmdActivitySpringFestivalTaskInfoReqMsg: (_, { store }) => ({ tlCmdActivityTask: taskRows(store) }),
  CmdActivitySpringFestivalCountInfoReqMsg: (_, { store }) => pointsOf(store),
  CmdActivitySpringFestivalCountRewardReqMsg: ({ countId }, { store }) => ({
    ...reward(store, takeLevel(store, countId)),
    ...pointsOf(store),
  }),

  CmdActivitySpringFestivalScrollsExchangeReqMsg: ({ num }, { store }) => reward(store, write(store, num)),

  CmdActivitySpringFestivalExchangeInfoReqMsg: (_, { store }) => ({ tlCmdActivityGoods: counter.rows(store) }),
  CmdActivitySpringFestivalExchangeReqMsg({ num, refId }, { store }) {
    const { tlCmdActivityGoods, ...gained } = counter.exchange(store, refId, num);
    return { ...gained, CmdActivityGoods: tlCmdActivityGoods };
  },
};
