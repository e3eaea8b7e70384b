import { cell, inWindow } from '.';
import type { SampleAt, Samples, Window } from '.';
import { exchanges } from './exchanges';

const window = (chosen: number): Window => ({
  title: ['清凉一夏', 'Cool Summer'],
  tabs: [
    [['夏日礼包', 'Packs'], false, 'goods/beachBasket'],
    [['夏日兑换', 'Exchange'], true, 'goods/seashell'],
    [['惊喜特权', 'Surprise'], false, 'magicBox'],
    [['夏日任务', 'Tasks'], true, 'tasks'],
    [['种瓜得瓜', 'Melons'], true, 'goods/melonSeed'],
  ],
  chosen,
  scene: 'ui://activitySummer/组件_海边',
});

const [shells, diamonds] = [cell('goods/seashell', 4, 5), cell('diamond', 5, 5)];
const tasks: SampleAt<'ui://common/组件_通用_节日任务'>[] = [
  {
    文本_登入: ['击败10只偷瓜的野怪', 'Beat 10 monsters who steal melons'],
    文本_条件: '10/10',
    list: [shells, diamonds],
    领取状态: '领取',
  },
  {
    文本_登入: ['收取10次金币，买冰棍', 'Collect gold 10 times, for ice lollies'],
    文本_条件: '4/10',
    list: [shells, diamonds],
  },
];

export default {
  'ui://activitySummer/组件_海边': {},
  'ui://activitySummer/组件_夏日活动_礼包'(page, fill) {
    fill(page, {
      文本_倒计时: '71:47:20',
      icon: 'castle',
      文本_皮肤: ['玫瑰宫', 'Rose Palace'],
      按钮_购买1: { title: ['购买1个', 'Buy 1'], 文本_需要数量: ['￥6', '$0.99'] },
      文本_必得: ['必然获得：3-10个玫瑰宫碎片', 'Always: 3-10 Rose Palace fragments'],
      列表_必得: [diamonds],
      list: [shells, diamonds],
    });
    inWindow(page, fill, window(0));
  },
  'ui://activitySummer/组件_夏日活动_兑换'(page, fill) {
    fill(page, { 文本_倒计时: '71:47:20', list: exchanges });
    inWindow(page, fill, window(1));
  },
  'ui://activitySummer/组件_夏日活动_福利'(page, fill) {
    fill(page, { 文本_开始时间: '2027-07-05 00:00:00', 文本_结束时间: '2027-07-11 23:59:59', list: tasks });
    inWindow(page, fill, window(3));
  },
} satisfies Samples;
