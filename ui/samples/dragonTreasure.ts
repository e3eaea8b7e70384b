import type { Samples } from '.';
import { exchanges } from './exchanges';

/** The battle for the dragon's treasure. */
export default {
  'ui://activityTreasureFghit/组件_活动_补给争夺战': {
    开启: '是',
    文本_倒计时: '03:12:40',
    组件_巨龙: { 巨龙: 'dragon', 宝箱: 'chestGold' },
  },
  'ui://activityTreasureFghit/组件_活动_宝藏兑换': { 文本_倒计时: '03:12:40', list: exchanges },
} satisfies Samples;
