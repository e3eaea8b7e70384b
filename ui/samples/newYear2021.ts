import { cell, inWindow } from '.';
import type { SampleAt, Samples, Window } from '.';
import { exchanges } from './exchanges';

const window = (chosen: number): Window => ({
  title: ['新年快乐', 'Happy New Year'],
  tabs: [
    [['元旦福利', 'Gifts'], 1, 'gift'],
    [['惊喜特权', 'Surprise'], false, 'magicBox'],
    [['限时兑换', 'Exchange'], 1, 'swap'],
    [['灯笼兑换', 'Lanterns'], 1, 'lantern'],
    [['元旦礼包', 'Packs'], false, 'chestGold'],
    [['在线红包雨', 'Red Packets'], false, 'mail'],
  ],
  chosen,
  scene: 'ui://activityNewYear2021/组件_元旦夜',
});

const time = { 文本_开始时间: '2026-12-28 00:00:00', 文本_结束时间: '2027-01-03 23:59:59' };
const dayOf = (day: number) => [`第${day}天福利`, `Gifts of day ${day}`] as const;
const [sparkler, lantern, diamonds] = [cell('goods/sparkler', 4, 5), cell('goods/wishLantern', 4, 3), cell('diamond', 5, 30)];
const days: SampleAt<'ui://common/组件_通用_登录奖励'>[] = [
  { 组件_任务描述: dayOf(2), list: [lantern, diamonds], 状态: '未领取' },
  { 组件_任务描述: dayOf(3), list: [sparkler] },
  { 组件_任务描述: dayOf(4), list: [lantern, diamonds] },
  { 组件_任务描述: dayOf(1), list: [sparkler, diamonds], 状态: '已领取' },
];

const packets: SampleAt<'ui://activityNewYear2021/组件_元旦活动_红包'>[] = [
  { 文本_时间: ['2分钟', '2 min'], 文本_描述: ['金币 x2000, 许愿灯 x1', 'Gold x2000, Wish Lantern x1'], 已领取: '是' },
  { 文本_时间: ['10分钟', '10 min'], 文本_描述: ['钻石 x10, 许愿灯 x1', 'Diamonds x10, Wish Lantern x1'] },
];

export default {
  'ui://activityNewYear2021/组件_元旦夜': {},
  'ui://activityNewYear2021/组件_元旦节_福利'(page, fill) {
    fill(page, { ...time, list: days });
    inWindow(page, fill, window(0));
  },
  'ui://activityNewYear2021/组件_元旦活动_兑换'(page, fill) {
    fill(page, { 文本_倒计时: '71:47:20', list: exchanges });
    inWindow(page, fill, window(2));
  },
  'ui://activityNewYear2021/组件_元旦活动_限时兑换'(page, fill) {
    fill(page, { 文本_倒计时: '71:47:20', list: exchanges });
    inWindow(page, fill, window(3));
  },
  'ui://activityNewYear2021/组件_元旦节_礼包'(page, fill) {
    fill(page, {
      文本_倒计时: '71:47:20',
      icon: 'castle',
      文本_皮肤: ['烟火堡', 'Rocket Keep'],
      按钮_购买1: { title: ['购买1个', 'Buy 1'], 文本_需要数量: ['￥6', '$0.99'] },
      文本_必得: ['必然获得：3-10个烟火堡碎片', 'Always: 3-10 Rocket Keep fragments'],
      列表_必得: [diamonds],
      list: [sparkler, lantern, diamonds],
    });
    inWindow(page, fill, window(4));
  },
  'ui://activityNewYear2021/组件_元旦活动_新年礼物'(page, fill) {
    fill(page, { ...time, list: packets });
    inWindow(page, fill, window(5));
  },
  'ui://activityNewYear2021/组件_元旦活动_红包': packets[1]!,
} satisfies Samples;
