/*
 * Fills the left side of the city's screen: creates a button for each sample, adds it to the
 * container, then places and fills it.
 */
import { createObject } from '../../src/uikit';
import type { Samples } from '.';

const buttons = [
  { 图片_icon: 'monthlyCard', title: ['月卡', 'Month'], 红点: '是' },
  { 图片_icon: 'city', title: ['时代', 'Era'] },
  { 图片_icon: 'growth', title: ['变强', 'Grow'] },
  { 图片_icon: 'ticket', title: ['令牌', 'Season'] },
  { 图片_icon: 'heroes', title: ['英雄', 'Heroes'] },
] as const;

export default {
  'ui://main/组件_主UI_主城左UI': (view, fill) =>
    buttons.forEach((sample, i) => {
      const button = createObject('ui://main/主界面_按钮_通用')!;
      view.tm('组件_容器').addChild(button);
      // Four buttons to a column: the fifth, i = 4, starts the next one at (89, 0).
      button.setXY(5 + Math.floor(i / 4) * 84, (i % 4) * 98);
      fill(button, sample);
    }),
} satisfies Samples;
