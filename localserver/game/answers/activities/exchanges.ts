import { barter } from '../../activities/barter';
import type { Handlers } from '../../requests';
import { compassesOf } from '../../trade/explorers';

/** What players collect during activities, for something else. */
export const answers: Handlers = {
  CmdActivityExploreGiftExchangeInfoReqMsg: ({ activityId }, { store }) => ({
    tlCmdActivityGoods: compassesOf(activityId).rows(store),
  }),

  CmdActivityExploreGiftExchangeReqMsg({ activityId, num, refId }, { store }) {
    const { tlCmdActivityGoods, ...gained } = compassesOf(activityId).exchange(store, refId, num);
    return { ...gained, CmdActivityGoods: tlCmdActivityGoods };
  },

  CmdActivityCommonExchangeInfoReqMsg: (_, { store }) => ({ tlCmdActivityGoods: barter.rows(store) }),
  CmdActivityCommonExchangeReqMsg: ({ num, refId }, { store }) => barter.exchange(store, refId, num),
};
