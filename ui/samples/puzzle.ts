import { cell } from '.';
import type { Samples } from '.';
import type { ViewAt } from '../../src/uikit';

const CAVES = ['未开启', '未解锁', '未通关', '通关', '通关'] as const;
const WORDS = {
  未开启: '未开启',
  未解锁: ['14级解锁', 'Level 14'],
  未通关: '未通关',
  通关: '已通关',
} as const;

export default {
  'ui://newGame/组件_游戏_选关'(view, fill) {
    const list = view.tm('list');
    list.numItems = CAVES.length;
    for (const [i, state] of CAVES.entries()) {
      const step = list.getChildAt(i) as ViewAt<'ui://newGame/组件_关卡_行'>;
      step.tmc('关卡').selectedPage = i % 2 ? '双' : '单';
      step.tmc('line').isOn = i > 0;
      step.tmc('当前').isOn = i === 2;
      fill(step.tm('关卡'), { 状态: state, 文本_序号: CAVES.length - i, 文本_提示: WORDS[state], 红点: i === 2 ? '是' : '否' });
    }
  },
  'ui://battleFinish/gcom_battle_win_小游戏': {
    文本_名字: ['到达秘境 3', "You've reached Lost Cave 3"],
    奖励: '是',
    list: [{ 组件_通用_物品: cell('diamond', 4, 30) }, { 组件_通用_物品: cell('ticket', 3, 1) }],
  },
  'ui://battleFinish/gcom_battle_fail_小游戏': { 文本_原因: '狼扑倒了他', 文本_提示: '先用落石赶走它' },
} satisfies Samples;
