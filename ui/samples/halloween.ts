/*
 * Fills the pages of the Halloween festival and the lantern views of the league. A page that
 * belongs to a tab is filled first and then handed to inWindow, which lays the festival's window
 * beneath it; the other entries are plain data. Rewards and rows are built once and shared between
 * the entries.
 */
import { cell, inWindow } from '.';
import type { SampleAt, Samples, Window } from '.';
import { exchanges } from './exchanges';

/**
 * `chosen` counts from 0, so window(3) selects the lanterns. The second item of a tab says what
 * waits there: 2 shows a red dot with that number, true a dot without one, false no dot. As the
 * tabs have icons, inWindow takes its festival layout, where `scene` fills the background and
 * switches the paper off.
 */
const window = (chosen: number): Window => ({
  title: ['欢乐万圣', 'Happy Halloween'],
  tabs: [
    [['万圣福利', 'Gifts'], 2, 'gift'],
    [['惊喜特权', 'Surprise'], false, 'magicBox'],
    [['不给糖就捣蛋', 'Sweets'], false, 'goods/spookySweet'],
    [['疯狂南瓜灯', 'Lanterns'], true, 'goods/pumpkinLantern'],
    [['幽灵古堡', 'Ghost Castle'], false, 'castle'],
    [['限时兑换', 'Exchange'], 1, 'swap'],
  ],
  chosen,
  scene: 'ui://activityHalloween/组件_万圣夜',
});

const time = { 文本_开始时间: '2026-10-26 00:00:00', 文本_结束时间: '2026-11-01 23:59:59' };
/**
 * `as const` keeps the pair a tuple, which Words asks for; a plain string[] would not fit.
 */
const dayOf = (day: number) => [`第${day}天福利`, `Gifts of day ${day}`] as const;
const [pie, lantern, sweet, diamonds] = [
  cell('goods/pumpkinPie', 3, 5),
  cell('goods/pumpkinLantern', 4, 3),
  cell('goods/spookySweet', 3, 8),
  cell('diamond', 5, 30),
];
/**
 * The day already claimed stands last. Day 4 gives no 状态, so that controller stays as the view has
 * it.
 */
const days: SampleAt<'ui://common/组件_通用_登录奖励'>[] = [
  { 组件_任务描述: dayOf(2), list: [sweet, diamonds], 状态: '未领取' },
  { 组件_任务描述: dayOf(3), list: [pie, lantern, diamonds], 状态: '未领取' },
  { 组件_任务描述: dayOf(4), list: [sweet] },
  { 组件_任务描述: dayOf(1), list: [pie, lantern], 状态: '已领取' },
];
/**
 * The first entry also serves as the sample of the single row at the end, so it has to exist.
 */
const steps: SampleAt<'ui://world/组件_联盟南瓜灯_奖励'>[] = [
  { 组件_任务描述: ['个人积分：20', 'Your points: 20'], list: [sweet, diamonds], 状态: '未领取' },
  { 组件_任务描述: ['个人积分：100', 'Your points: 100'], list: [cell('goods/ghostChest', 5, 1)] },
  { 组件_任务描述: ['个人积分：5', 'Your points: 5'], list: [sweet], 状态: '已领取' },
];

export default {
  'ui://activityHalloween/组件_万圣夜': {},
  'ui://activityHalloween/组件_万圣活动_福利'(page, fill) {
    fill(page, { ...time, list: days });
    inWindow(page, fill, window(0));
  },
  'ui://activityHalloween/组件_万圣活动_不给糖就捣蛋'(page, fill) {
    fill(page, time);
    inWindow(page, fill, window(2));
  },
  'ui://activityHalloween/组件_万圣活动_疯狂南瓜灯'(page, fill) {
    fill(page, { 组件_通用_物品: cell('goods/pumpkinPie', 3), 文本_数量: 30, 红点: '是' });
    inWindow(page, fill, window(3));
  },
  'ui://activityHalloween/组件_万圣活动_幽灵古堡礼包'(page, fill) {
    fill(page, {
      文本_倒计时: '71:47:20',
      icon: 'activityHalloween/league_zone_halloweenLight',
      文本_皮肤: ['幽灵古堡', 'Ghost Castle'],
      按钮_购买1: { title: ['购买1个', 'Buy 1'], 文本_需要数量: ['￥6', '$0.99'] },
      文本_必得: ['必然获得：3-10个幽灵古堡碎片', 'Always: 3-10 Ghost Castle fragments'],
      列表_必得: [lantern],
      list: [pie, sweet, diamonds],
    });
    inWindow(page, fill, window(4));
  },
  'ui://activityHalloween/组件_万圣活动_兑换'(page, fill) {
    fill(page, { 文本_倒计时: '71:47:20', list: exchanges });
    inWindow(page, fill, window(5));
  },
  'ui://activityHalloween/组件_万圣活动_南瓜派礼包': {
    文本_倒计时: '71:47:20',
    list: [
      { 文本_标题: ['一篮南瓜派', 'A Basket of Pies'], list: [pie, lantern], 按钮_确定: ['￥6', '$0.99'] },
      { 文本_标题: ['一车南瓜派', 'A Cart of Pies'], list: [pie, lantern], 按钮_确定: ['￥30', '$4.99'] },
    ],
  },
  'ui://world/组件_联盟南瓜灯': {
    进度条: 99,
    组件_通用_物品: cell('goods/pumpkinLantern', 4),
    文本_数量1: 'x7',
    文本_数量2: 90,
    组件_红点2: false,
    按钮_个人奖励: { button: 'down' },
    list: steps,
  },
  'ui://world/组件_联盟南瓜灯_奖励': steps[0]!,
} satisfies Samples;
