import { cell, inWindow } from '.';
import type { SampleAt, Samples, Window } from '.';
import { exchanges } from './exchanges';

const window = (chosen: number): Window => ({
  title: ['感恩有你', 'Harvest Feast'],
  tabs: [
    [['感恩福利', 'Gifts'], 2, 'gift'],
    [['惊喜特权', 'Surprise'], false, 'magicBox'],
    [['烤火鸡', 'Roast'], 3, 'burning'],
    [['火鸡券礼包', 'Packs'], false, 'goods/feastTicket'],
    [['开心挖玉米', 'Corn Field'], false, 'goods/corn'],
  ],
  chosen,
  scene: 'ui://activityThanksgiving/组件_丰收节',
});

const time = { 文本_开始时间: '2026-11-23 00:00:00', 文本_结束时间: '2026-11-29 23:59:59' };
const dayOf = (day: number) => [`第${day}天福利`, `Gifts of day ${day}`] as const;
const [ticket, shovel, diamonds] = [cell('goods/feastTicket', 4, 3), cell('goods/shovel', 3, 6), cell('diamond', 5, 20)];
const days: SampleAt<'ui://common/组件_通用_登录奖励'>[] = [
  { 组件_任务描述: dayOf(2), list: [shovel, diamonds], 状态: '未领取' },
  { 组件_任务描述: dayOf(3), list: [ticket], 状态: '未领取' },
  { 组件_任务描述: dayOf(4), list: [shovel] },
  { 组件_任务描述: dayOf(1), list: [ticket, diamonds], 状态: '已领取' },
];
const tasks: SampleAt<'ui://activityThanksgiving/组件_感恩节_任务'>[] = [
  { 文本_名称: ['击败15只野怪', 'Beat 15 monsters'], 文本_条件: '15/15', list: [ticket], 状态: '完成' },
  { 文本_名称: ['合成30次建筑', 'Merge buildings 30 times'], 文本_条件: '12/30', list: [ticket], 状态: '未完成' },
  { 文本_名称: ['收取20次金币', 'Collect gold 20 times'], 文本_条件: '20/20', list: [ticket], 状态: '已领取' },
];
const chest = (label: number, 状态: '未解锁' | '可领取' | '已领取') => ({ 进度条: 50, 组件_宝箱: { label, 状态 } });

export default {
  'ui://activityThanksgiving/组件_丰收节': {},
  'ui://activityThanksgiving/组件_感恩节_福利'(page, fill) {
    fill(page, { ...time, list: days });
    inWindow(page, fill, window(0));
  },
  'ui://activityThanksgiving/组件_感恩节_烤火鸡'(page, fill) {
    fill(page, {
      文本_时间: '2026/11/23-2026/11/30',
      文本_时间4: '00:00:00',
      组件_通用_物品: cell('goods/feastTicket', 4),
      文本_券数量: 'x7',
      list: tasks,
      list2: [chest(30, '已领取'), chest(80, '可领取'), chest(150, '可领取'), chest(250, '未解锁'), chest(400, '未解锁')],
      红点: '显示',
    });
    inWindow(page, fill, window(2));
  },
  'ui://activityThanksgiving/组件_感恩节_任务': tasks[1]!,
  'ui://activityThanksgiving/组件_感恩节_礼包'(page, fill) {
    fill(page, {
      文本_倒计时: '71:47:20',
      list: [
        { 文本_标题: ['四人小桌', 'A Table for Four'], list: [ticket, diamonds], 按钮_确定: ['￥6', '$0.99'] },
        { 文本_标题: ['全家围坐', 'The Whole Family'], list: [ticket, diamonds, shovel], 按钮_确定: ['￥30', '$4.99'] },
      ],
    });
    inWindow(page, fill, window(3));
  },
  'ui://activityThanksgiving/组件_感恩节_挖玉米'(page, fill) {
    fill(page, {
      ...time,
      文本_本轮玉米: 'x9',
      组件_铲子: cell('goods/shovel', 3),
      文本_铲子: 20,
      组件_玉米: cell('goods/corn', 3),
      文本_玉米: 33,
      地块1: { 状态: '挖完' },
      地块4: { 浮标: '显示' },
      地块6: { 状态: '挖完' },
      地块11: { 状态: '特效' },
    });
    inWindow(page, fill, window(4));
  },
  'ui://activityThanksgiving/组件_感恩节_兑换奖励': { 文本_倒计时: '71:47:20', list: exchanges },
} satisfies Samples;
