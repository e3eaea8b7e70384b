import { reward } from '../../goods';
import type { Handlers } from '../../requests';
import { counter } from './counters';
import { gifts } from './gifts';
import { openChest, pictureOf, rewardShare } from './jigsaw';
import { shop } from './packs';

export const answers: Handlers = {
  CmdActivityTeachersDaySignInfoReqMsg: (_, { store }) => gifts.state(store),
  CmdActivityTeachersDayRewardDailyReqMsg: ({ day }, { store }) => ({
    ...reward(store, gifts.take(store, day)),
    tlRewardDailyId: gifts.state(store).tlRewardDailyId,
  }),

  CmdActivityTeachersDayPrivilegeInfoReqMsg: (_, { store }) => shop.state(store),
  CmdActivityTeachersDayPrivilegeOpenReqMsg: (_, { store }) => ({ privilege: shop.draw(store) }),

  CmdActivityTeachersDayExchangeInfoReqMsg: (_, { store }) => ({ tlCmdActivityGoods: counter.rows(store) }),
  CmdActivityTeachersDayExchangeReqMsg({ num, refId }, { store }) {
    const { tlCmdActivityGoods: CmdActivityGoods, ...gained } = counter.exchange(store, refId, num);
    return { ...gained, CmdActivityGoods };
  },

  CmdActivityTeachersDayTaskInfoReqMsg: (_, { store }) => pictureOf(store),
  CmdActivityTeachersDayTaskBoxRewardReqMsg: ({ refId }, { store }) => reward(store, openChest(store, refId)),
  CmdActivityTeachersDayShareRewardReqMsg: (_, { store }) => reward(store, rewardShare(store)),
};
