import type { Exchange } from '../../trade/counters';
import { rowsOf } from '../../../tables';
import { daily } from '../../daily';
import { like, readNews } from '../../people/news';
import type { Handlers } from '../../requests';
import { exchangesOf } from '../../trade/counters';
import { nextTreasure, tellTreasure } from '../../world/treasureFight';

/** What dragon scales are good for. Each day begins anew. */
const scales = exchangesOf(
  rowsOf<Exchange>('treasureExchange'),
  daily(() => new Map()),
);

/** News, what comes next, and the dragon's treasure. */
export const answers: Handlers = {
  CmdActivityCalendarInfoReqMsg: (_, { game }) => ({ treasureStartTime: nextTreasure(game) }),

  CmdActivityWorldInfomationInfoReqMsg: ({ tlActivityId }, { game, store }) => ({
    tlCmdActivity: readNews(game, store, tlActivityId),
  }),
  CmdActivityWorldInfomationLikeReqMsg: ({ activityId }, { store }) => ({
    cmdPlayerActivityWorldInfomation: like(store, activityId),
  }),

  CmdActivityTreasureInfoReqMsg: (_, { game }) => tellTreasure(game),
  CmdTreasureExchageInfoReqMsg: (_, { store }) => ({ tlCmdShopGoods: scales.rows(store) }),
  CmdTreasureExchageReqMsg({ number, refId }, { store }) {
    const { cmdGoodsList, tlCmdActivityGoods } = scales.exchange(store, refId, number || 1);
    return { cmdGoodsList, cmdShopGoods: tlCmdActivityGoods[0]! };
  },
};
