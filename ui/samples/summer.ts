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

const fields = [
  { 状态: '成熟', 文本_时间: '22:10:04', 按钮_坐标: { 文本_坐标: '(32,118)' } },
  { 状态: '瓜藤', 文本_时间: '00:18:31', 按钮_坐标: { 文本_坐标: '(28,104)' } },
  { 状态: '瓜苗', 文本_时间: '00:00:20', 按钮_坐标: { 文本_坐标: '(35,126)' } },
] as const satisfies SampleAt<'ui://activitySummer/组件_夏日活动_西瓜田'>[];

export default {
  'ui://activitySummer/组件_海边': {},
  'ui://activitySummer/组件_夏日活动_礼包'(page, fill) {
    fill(page, {
      文本_倒计时: '71:47:20',
      icon: 'castle',
      文本_皮肤: ['沙堡', 'Sandcastle'],
      按钮_购买1: { title: ['购买1个', 'Buy 1'], 文本_需要数量: ['￥6', '$0.99'] },
      文本_必得: ['必然获得：3-10个沙堡碎片', 'Always: 3-10 Sandcastle fragments'],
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
  'ui://activitySummer/组件_夏日活动_种瓜得瓜'(page, fill) {
    fill(page, { 文本_开始时间: '2027-07-05 00:00:00', 文本_结束时间: '2027-07-11 23:59:59', 红点: '显示' });
    inWindow(page, fill, window(4));
  },
  'ui://activitySummer/组件_夏日活动_我的西瓜': { list: [...fields] },
  'ui://activitySummer/组件_夏日活动_西瓜田': fields[0],
  'ui://activitySummer/组件_夏日活动_种植提示': { 组件_通用_物品: cell('goods/melonSeed', 4, 3) },
} satisfies Samples;
