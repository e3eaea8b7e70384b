/*
 * Declares two shop pages, both with three columns of the shared exchange card; the second sets a
 * height of 180.
 */
import { exchangePage } from './blocks';

/** Shelves of cards. */
const item = 'ui://common/组件_通用_兑换卡';

export const packages = {
  activityUniversalExchange: {
    组件_活动_通用兑换: exchangePage('通用兑换', '多出来的东西，在这里换成用得上的', { item, columns: 3 }),
  },
  activityMagicInn: {
    组件_活动_魔法商店: exchangePage('魔法商店', '魔法水晶在这里最值钱', { item, columns: 3, height: 180 }),
  },
};
