/*
 * Supplies sample contents for two enemies on the world map, one that a single player attacks and
 * one that calls for a rally. Both cards fill their pop-up first and then pass finishMapCard the
 * name of the creature.
 */
import { cell, finishMapCard } from '.';
import type { Samples } from '.';

/** Enemies on the map. */
export default {
  'ui://world/组件_世界_野怪信息': (view, fill) => {
    fill(view, {
      组件_弹窗: {
        内容: '有',
        文本_名字: ['灰狼', 'Grey Wolf'],
        文本_等级: 12,
        文本_战力: '52.6K',
        文本_描述: ['偷鸡贼，趁它学会开门前打跑它。', 'Steals chickens. Beat it before it learns to open gates.'],
        文本_时间: '00:41:07',
        list: [cell('gold', 2), cell('book', 3)],
        按钮_攻击: { 组件_通用_资源: { icon: 'energy' }, 文本_需要数量: 5 },
      },
    });
    finishMapCard(view, 'jungle');
  },
  'ui://world/组件_世界_巨兽信息': (view, fill) => {
    // Differs from the wolf in its button, 按钮_集结 in place of 按钮_攻击, and costs 10 energy instead of
    // 5.
    fill(view, {
      组件_弹窗: {
        内容: '有',
        文本_名字: ['巨兽', 'Behemoth'],
        文本_等级: 24,
        文本_战力: '1.2M',
        文本_描述: ['一支部队打不动，叫上联盟。', 'Too large for one army. Call your league.'],
        文本_时间: '00:12:30',
        list: [cell('chestGold', 4), cell('book', 3), cell('ticketGold', 4)],
        按钮_集结: { 组件_通用_资源: { icon: 'energy' }, 文本_需要数量: 10 },
      },
    });
    finishMapCard(view, 'primitive_monster');
  },
} satisfies Samples;
