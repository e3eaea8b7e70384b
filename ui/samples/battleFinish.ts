/*
 * Supplies sample contents for the screens after a battle, won or lost, and for a list of gained
 * soldiers. Rewards, hints and power are defined once and spread into the variants that show them.
 */
import { cell } from '.';
import type { Samples } from '.';

const spoils = [cell('gold', 2, '12K'), cell('experience', 3, 800), cell('stone', 2, '4K'), cell('chestIron', 4, 1)].map(
  (each) => ({ 组件_通用_物品: each }) as const,
);

/**
 * The lost 远征 screen takes these from the second on, which leaves out the one entry marked 首个.
 */
const hints = [
  { 类型: '兵种', 首个: '是' },
  { 类型: '英雄' },
  { 类型: '科技', 等级开放: '是', 文本_等级: ['强化部件：26级开放', 'Soldier parts open at level 26'] },
] as const;

/**
 * Chapter 1 is marked as first, 1 to 3 as done, and 4 and 5 as not done. The single-chapter sample
 * takes index 1, which is chapter 2: done, but not first.
 */
const chapters = [1, 2, 3, 4, 5].map((id) => ({ 首个: id > 1 ? '否' : '是', 完成: id > 3 ? '否' : '是' }) as const);
const power = { 战力: '是', 文本_战力: { own: '48.2K', enemy: '39.6K' } } as const;
const plot = { ...power, 文本_名字: ['老采石场', 'The Old Quarry'], 奖励: '是', list: spoils } as const;

export default {
  'ui://battleFinish/gcom_battle_win': { 奖励: '是', list: spoils },
  'ui://battleFinish/gcom_battle_fail': { ...power, list_hint: hints },
  'ui://battleFinish/gcom_battle_win_mass': { ...plot, 列表_关卡: chapters, 文本_剩余: { count: 2 } },
  'ui://battleFinish/组件_关卡': chapters[1]!,
  'ui://battleFinish/组件_提示': { 类型: '科技', 推荐: '是' },
  'ui://battleFinish/gcom_battle_win_远征': {
    文本_名字: ['到达龙骨关', "You've reached Dragonbone Pass"],
    通关: 'yes',
    文本_收益: '240/m',
    文本_新收益: '310/m',
    奖励: '是',
    list: spoils,
    额外: 'yes',
    list_额外: [cell('diamond', 4, 50), cell('scrollRecruit', 5, 1)],
  },
  'ui://battleFinish/gcom_battle_fail_远征': { list_hint: hints.slice(1) },
  'ui://battleFinish/gcom_battle_finish演习': { 文本_伤害: '1.28M', 奖励: '有', list: spoils },
  'ui://reward/组件_获得士兵': { list: [cell('infantry', 3, 1), cell('archers', 3, 1), cell('siege', 3, 1)] },
} satisfies Samples;
