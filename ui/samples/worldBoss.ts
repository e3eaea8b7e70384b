/*
 * Supplies example contents for the fight against the world boss: its card on the map, the rules
 * and two reward pages. Both reward pages share one row type and the same `goods`. The card is a
 * function that fills the view and then calls `finishMapCard`.
 */
import { cell, finishMapCard } from '.';
import type { SampleAt, Samples } from '.';

const goods = [cell('chestGold', 4, 2), cell('book', 3, 5)];

/**
 * A top place uses `排名`, while a range such as 4-10 is written in `文本_排名` and has no name or
 * damage.
 */
const rows: SampleAt<'ui://worldBoss/组件_世界boss_奖励_行'>[] = [
  { 排名: '1', 文本_名字: 'Isolde', 文本_伤害: ['输出伤害：1.2M', 'Damage: 1.2M'], rewardList: goods },
  { 排名: '2', 当前: '是', 文本_名字: 'Zela', 文本_伤害: ['输出伤害：840K', 'Damage: 840K'], rewardList: goods },
  { 文本_排名: '4-10', rewardList: goods },
];

/**
 * Rewards for the kill count attacks, so these rows carry `attackTimes` in place of a name and
 * damage.
 */
const steps: typeof rows = [
  { 类型: '击杀奖励', 排名: '1', 文本_描述: { attackTimes: 5 }, rewardList: goods },
  { 类型: '击杀奖励', 排名: '2', 当前: '是', 文本_描述: { attackTimes: 3 }, rewardList: goods },
];

/**
 * The player's own line repeats the row marked 当前: place 2 with 840K, or place 2 with 3 attacks.
 */
export default {
  'ui://worldBoss/组件_世界boss_信息_主界面': (view, fill) => {
    fill(view, {
      组件_弹窗: {
        内容: '有',
        文本_名字: ['暗夜巨龙', 'Night Dragon'],
        文本_时间: ['75分12秒', '75 min 12 s'],
        进度条: 45.5,
        文本_生命: '45.5%',
        文本_次数: 2,
        文本_次数上限: { worldBossMaxAttackTimes: 5 },
        按钮_攻击: { 组件_通用_资源: { icon: 'energy' }, 文本_需要数量: '-10' },
      },
    });
    finishMapCard(view, 'boss');
  },
  'ui://worldBoss/组件_世界boss_说明_主界面': {
    文本_描述: ['全服共战一条巨龙，按最佳伤害排名。', 'The whole server fights one dragon. Your best attack counts.'],
  },
  'ui://worldBoss/组件_世界boss_个人奖励_分页': { list: rows, 文本_排名: 2, 文本_伤害: '840K' },
  'ui://worldBoss/组件_世界boss_击杀奖励_分页': { list: steps, 文本_排名: 2, 文本_次数: 3 },
  'ui://worldBoss/组件_世界boss_奖励_行': rows[0]!,
} satisfies Samples;
