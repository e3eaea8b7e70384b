/*
 * Fills the public account event with example names, a picture and one claimable reward.
 */
import { cell } from '.';
import type { Samples } from '.';

export default {
  'ui://activityGZH/组件_活动公众号': {
    文本_游戏名字: 'Frostridge',
    文本_公众号: 'Frostridge',
    文本_游戏名字1: { name: 'Frostridge' },
    装载器_公众号: 'castle',
    list: [cell('diamond', 5, 50)],
    状态: '可领取',
  },
} satisfies Samples;
