import { drawTreasure, luckyState } from '../../draws/luckyTreasure';
import type { Handlers } from '../../requests';

export const answers: Handlers = {
  CmdLuckyTreasureInfoReqMsg: (_, { store }) => luckyState(store),

  CmdLuckyTreasureDrawReqMsg({ isFree, isTenTimes }, { store }) {
    const tlRewardIds = drawTreasure(store, isTenTimes, isFree);
    return { ...luckyState(store), tlRewardIds };
  },
};
