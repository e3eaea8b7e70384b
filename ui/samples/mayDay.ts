import { cell, inWindow } from '.';
import type { SampleAt, Samples, Window } from '.';
import { exchanges } from './exchanges';

const window = (chosen: number): Window => ({
  title: ['劳动节', 'May Day'],
  tabs: [
    [['劳动节福利', 'Gifts'], 2, 'gift'],
    [['劳动光荣礼包', 'Packs'], false, 'goods/toolBox'],
    [['劳动节兑换', 'Exchange'], false, 'goods/carnation'],
  ],
  chosen,
  scene: 'ui://activityMayDay/组件_五月早晨',
});

const [carnations, diamonds] = [cell('goods/carnation', 4, 5), cell('diamond', 5, 20)];
const dayOf = (day: number) => [`第${day}天福利`, `Gifts of day ${day}`] as const;
const days: SampleAt<'ui://common/组件_通用_登录奖励'>[] = [
  { 组件_任务描述: dayOf(2), list: [carnations, diamonds], 状态: '未领取' },
  { 组件_任务描述: dayOf(3), list: [carnations] },
  { 组件_任务描述: dayOf(1), list: [carnations, diamonds], 状态: '已领取' },
];

export default {
  'ui://activityMayDay/组件_五月早晨': {},
  'ui://activityMayDay/组件_劳动节_劳动福利'(page, fill) {
    fill(page, { 文本_开始时间: '2027-05-01 00:00:00', 文本_结束时间: '2027-05-07 23:59:59', list: days });
    inWindow(page, fill, window(0));
  },
  'ui://activityMayDay/组件_劳动节_劳动光荣礼包'(page, fill) {
    fill(page, {
      文本_倒计时: '71:47:20',
      icon: 'castle',
      文本_皮肤: ['玫瑰宫', 'Rose Palace'],
      按钮_购买1: { title: ['购买1个', 'Buy 1'], 文本_需要数量: ['￥6', '$0.99'] },
      文本_必得: ['必然获得：3-10个玫瑰宫碎片', 'Always: 3-10 Rose Palace fragments'],
      列表_必得: [diamonds],
      list: [carnations, diamonds],
    });
    inWindow(page, fill, window(1));
  },
  'ui://activityMayDay/组件_劳动节_劳动节兑换'(page, fill) {
    fill(page, { 文本_倒计时: '71:47:20', list: exchanges });
    inWindow(page, fill, window(2));
  },
} satisfies Samples;
