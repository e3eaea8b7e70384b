/*
 * Supplies contents for notices of the main screen: too few diamonds, a conversion and a new
 * building.
 */
import { cell } from '.';
import type { Samples } from '.';

/**
 * Both shortage views get this same object, so the countdown text and its flag change for the two
 * together.
 */
const shortage = { 广告: '是', 倒计时: '是', 文本_倒计时: '00:04:12' } as const;

export default {
  'ui://main/组件_主UI_钻石不足': shortage,
  'ui://main/组件_主UI_钻石不足2': shortage,
  'ui://main/组件_主UI_转换提示': {
    组件_通用_物品1: cell('city', 4, 1),
    组件_通用_物品2: cell('diamond', 5, 100),
    文本_提示: { consume: ['桂冠框', 'Laurel Frame'], reward: ['钻石', 'Diamonds'] },
  },
  'ui://main/组件_主UI_新建筑': {
    组件_通用_建筑: { icon: 'barracks' },
    文本_内容: { name: ['兵营', 'Barracks'] },
    文本_描述: ['招募士兵，管吃管住管纪律。', 'Trains soldiers. The sergeant insists on clean boots.'],
  },
} satisfies Samples;
