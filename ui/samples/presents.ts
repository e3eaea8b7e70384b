import { cell } from '.';
import type { Samples } from '.';

const chests = {
  今日: '可领取',
  按钮_领取: ['领取第10天', 'Claim day 10'],
  文本_累计领取: { day: 9 },
  组件_里程碑: {
    进度条: 32,
    list: [
      { 文本_领取: { day: 7 }, 状态: '已领取', 组件_通用_物品: cell('diamond', 5, 50) },
      { 文本_领取: { day: 14 }, 状态: '可领取', 组件_通用_物品: cell('ticketGold', 5, 2) },
      { 文本_领取: { day: 21 }, 组件_通用_物品: cell('research', 4, 20) },
      { 文本_领取: { day: 28 }, 组件_通用_物品: cell('ticketGold', 5, 3) },
    ],
  },
} as const;
const [, full] = chests.组件_里程碑.list;

const day = (number: number) => [`第${number}天`, `Day ${number}`] as const;
const [chest, energy, whistle] = [cell('chestGold', 4, 1), cell('energy', 3, 1), cell('speedUpTrain', 3, 3)];

export default {
  'ui://activitySignGift/组件_登录礼物_宝箱': full,
  'ui://activityThank/组件_感恩答谢_宝箱': full,
  'ui://activitySignGift/组件_活动_登录礼物': {
    道具1: { 文本_天数: day(8), 状态: '已领取', 组件_通用_物品: chest },
    道具2: { 文本_天数: day(9), 状态: '已领取', 组件_通用_物品: energy },
    道具3: { 文本_天数: day(10), 状态: '可领取', 组件_通用_物品: whistle },
    道具4: { 文本_天数: day(11), 组件_通用_物品: cell('research', 4, 3) },
    道具5: { 文本_天数: day(12), 组件_通用_物品: energy },
    道具6: { 文本_天数: day(13), 组件_通用_物品: whistle },
    文本_奖励日: { day: 14 },
    list: [cell('diamond', 5, 50), cell('ticket', 4, 1), chest],
    ...chests,
  },
  'ui://activityThank/组件_活动_感恩答谢': {
    组件_新手七日签到项1: { 文本_天数: day(8), 状态: '已领取', list: [cell('diamond', 5, 20), chest] },
    组件_新手七日签到项2: { 文本_天数: day(9), 状态: '已领取', list: [energy, whistle] },
    组件_新手七日签到项3: { 文本_天数: day(10), 状态: '可领取', list: [cell('diamond', 5, 20), whistle] },
    组件_新手七日签到项4: { 文本_天数: day(11), list: [whistle, chest] },
    组件_新手七日签到项5: { 文本_天数: day(12), list: [cell('diamond', 5, 20), energy] },
    组件_新手七日签到项6: { 文本_天数: day(13), list: [energy, whistle] },
    组件_新手七日签到项7: { 文本_天数: day(14), list: [cell('ticketGold', 5, 1), cell('diamond', 5, 70), chest] },
    ...chests,
  },
} satisfies Samples;
