import { chestsToday, openChest } from '../../contests/dailyTreasure';
import { reward } from '../../goods';
import type { Handlers } from '../../requests';

export const answers: Handlers = {
  CmdActivityDailyTreasureInfoReqMsg: (_, { store }) => ({ cmdPlayerActivityDailyTreasure: chestsToday(store) }),

  CmdActivityDailyTreasureRewardReqMsg: ({ rewardMethod }, { store }) => ({
    ...reward(store, openChest(store, rewardMethod)),
    cmdPlayerActivityDailyTreasure: chestsToday(store),
  }),
};
