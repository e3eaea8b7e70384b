import { cell, inWindow } from '.';
import type { SampleAt, Samples, Window } from '.';

const window = (chosen: number): Window => ({
  title: ['圣诞快乐', 'Merry Christmas'],
  tabs: [
    [['圣诞好礼', 'Gifts'], 2, 'gift'],
    [['惊喜特权', 'Surprise'], true, 'magicBox'],
    [['装扮圣诞树', 'The Tree'], true, 'wood'],
    [['圣诞祈福', 'Wishes'], 1, 'wishStar'],
    [['祈福礼包', 'Wish Packs'], false, 'resourceBox'],
  ],
  chosen,
  scene: 'ui://activityChristMas2020/组件_圣诞夜',
});

const dayOf = (day: number) => [`第${day}天福利`, `Gifts of day ${day}`] as const;
const [ball, star, stone, diamonds] = [
  cell('goods/glassBall', 3, 5),
  cell('goods/snowStar', 4, 10),
  cell('goods/wishStone', 4, 10),
  cell('diamond', 5, 30),
];
const days: SampleAt<'ui://common/组件_通用_登录奖励'>[] = [
  { 组件_任务描述: dayOf(2), list: [stone, ball], 状态: '未领取' },
  { 组件_任务描述: dayOf(3), list: [star, diamonds], 状态: '未领取' },
  { 组件_任务描述: dayOf(4), list: [ball] },
  { 组件_任务描述: dayOf(5), list: [stone, star] },
  { 组件_任务描述: dayOf(6), list: [ball, star] },
  { 组件_任务描述: dayOf(1), list: [ball, star], 状态: '已领取' },
];
const time = { 文本_开始时间: '2026-12-21 00:00:00', 文本_结束时间: '2026-12-27 23:59:59' };

export default {
  'ui://activityChristMas2020/组件_圣诞夜': {},
  'ui://activityChristMas2020/组件_圣诞节2020_福利'(page, fill) {
    fill(page, { ...time, list: days });
    inWindow(page, fill, window(0));
  },
} satisfies Samples;
