/*
 * Supplies samples for gift packs and login rewards, sharing four reward cells between them. The
 * single-item samples are taken from the lists.
 */
import { cell } from '.';
import type { SampleAt, Samples } from '.';

const [diamonds, chest, whistle, ticket] = [
  cell('diamond', 5, 60),
  cell('chestGold', 4, 1),
  cell('speedUpTrain', 3, 3),
  cell('ticketGold', 5, 2),
];

/**
 * A short and a full list, so that the pack is seen with two and with four rewards.
 */
const packs: SampleAt<'ui://common/组件_通用_礼包'>[] = [
  { 文本_标题: ['小小心意', 'A Small Token'], list: [diamonds, whistle], 按钮_确定: ['￥6', '$0.99'] },
  { 文本_标题: ['满满一车', 'A Full Cart'], list: [diamonds, chest, whistle, ticket], 按钮_确定: ['￥30', '$4.99'] },
];

/**
 * Gives the Chinese and English titles from one number, so they can't disagree.
 */
const dayOf = (day: number) => [`第${day}天福利`, `Gifts of day ${day}`] as const;
/**
 * Day 1 comes last because it is already claimed; the day open for claiming leads.
 */
const days: SampleAt<'ui://common/组件_通用_登录奖励'>[] = [
  { 组件_任务描述: dayOf(2), list: [diamonds, whistle], 状态: '未领取' },
  { 组件_任务描述: dayOf(3), list: [chest], 明日可领: '是' },
  { 组件_任务描述: dayOf(4), list: [chest, ticket] },
  { 组件_任务描述: dayOf(1), list: [diamonds, chest, whistle], 状态: '已领取' },
];

export default {
  'ui://activityTypeGiftItem/组件_活动类型_礼包列表': { 文本_倒计时: '71:47:20', list: packs },
  'ui://common/组件_通用_礼包': packs[1]!,
  'ui://activityTypeReward/组件_活动类型_登录奖励': {
    文本_开始时间: '2026-12-21 00:00:00',
    文本_结束时间: '2026-12-27 23:59:59',
    list: days,
  },
  'ui://common/组件_通用_登录奖励': days[0]!,
} satisfies Samples;
