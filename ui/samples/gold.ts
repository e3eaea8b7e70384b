/*
 * Supplies sample contents for the window that lists ways to get gold, and for the free diamonds
 * view. Keys name children or controllers of a view; a pair of words gives Chinese, then English.
 */
import { cell } from '.';
import type { Samples } from '.';

export default {
  'ui://main/组件_主UI_我要金币': {
    广告: '是',
    文本_金币总量: '1.52M',
    文本_每分钟获取: '2.4K',
    btn_mf: { 组件_通用_物品: cell('gold', 3, '96K'), 文本_次数: ['今日 2/5', 'Today 2/5'] },
    btn_gm: {
      组件_通用_物品: cell('gold', 3, '100K'),
      文本_次数: ['今日 1/10', 'Today 1/10'],
      按钮_前往: { 组件_通用_资源: { icon: 'diamond' }, 文本_需要数量: 60 },
    },
    btn_yq: { icon: 'gold', 免费: '是', 文本_次数: ['今日 0/2', 'Today 0/2'] },
    btn_dj: { 组件_通用_物品: cell('chestGold', 4), 文本_次数: ['背包中：12', 'In your bag: 12'] },
  },
  'ui://common/组件_免费钻石': { 组件_钻石奖励: cell('diamond', 5, 10), 文本_限制: '(2/5)' },
} satisfies Samples;
