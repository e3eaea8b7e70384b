/*
 * Supplies sample contents for the cards of the capital and a launch tower. Both start from the
 * same occupied state and add names, coordinates and league.
 */
import { finishMapCard } from '.';
import type { Samples } from '.';

/**
 * Spread first in both cards, so a field written after it would win over the shared value.
 */
const held = { 归属: '有', 内容: '有', 图标: '有', 时间: '是', 状态: '占领中', 可攻击: '是' } as const;

/** The capital and its towns. */
export default {
  'ui://world/组件_世界_皇城信息弹窗': (view, fill) => {
    fill(view, {
      组件_弹窗: {
        ...held,
        文本_名字: ['皇城', 'Capital'],
        文本_坐标: '(158,  316)',
        组件_头像: { 组件_头像: 'heads/avatar02' },
        文本_领袖: 'Isolde',
        装载器_联盟: 'league',
        文本_联盟: '[OAK]Oak League',
        文本_时间: '00:41:07',
      },
    });
    // No name is passed here, unlike on the cards for monsters and fields.
    finishMapCard(view);
  },
  'ui://world/组件_世界_发射塔信息弹窗': (view, fill) => {
    fill(view, {
      组件_弹窗: {
        ...held,
        文本_名字: ['发射塔', 'Launch Tower'],
        文本_坐标: '(140,  300)',
        装载器_联盟: 'league',
        文本_联盟: '[OWL]The Night Watch',
        文本_时间: '00:12:30',
        进度条: 60,
      },
    });
    finishMapCard(view);
  },
} satisfies Samples;
