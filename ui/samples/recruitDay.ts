/*
 * Sample data for two events, one for recruiting heroes and one for inviting friends, with their
 * single goals and an invited player.
 */
import { cell } from '.';
import type { Samples } from '.';

const times = { 文本_时间1: '2026-12-23', 文本_时间2: '2026-12-24', 文本_时间3: '00:00:00', 文本_时间4: '00:00:00' } as const;

/**
 * Shows the three stages of a goal; the unfinished one, 12/20, has no 领取状态.
 */
const goals = [
  { 文本_登入: ['招募10次英雄', 'Recruit 10 times'], 文本_条件: '10/10', 领取状态: '领取', list: [cell('chestGold', 4, 1)] },
  { 文本_登入: ['招募20次英雄', 'Recruit 20 times'], 文本_条件: '12/20', list: [cell('ticketGold', 5, 1)] },
  { 文本_登入: ['招募5次英雄', 'Recruit 5 times'], 文本_条件: '5/5', 领取状态: '已领取', list: [cell('ticket', 2, 1)] },
] as const;

const friends = [
  {
    文本_登入: ['邀请3名玩家达到5级', '3 invited friends at level 5'],
    文本_条件: '3/3',
    领取状态: '领取',
    list: [cell('chestGold', 4, 2)],
  },
  { 文本_登入: ['邀请3名玩家达到10级', '3 invited friends at level 10'], 文本_条件: '1/3', list: [cell('ticketGold', 5, 3)] },
] as const;

/**
 * Levels and heads are paired by position, so level 9 gets 'heads/saiyara'. A fourth level needs a
 * fourth head, since the ! would hide the undefined.
 */
const invited = [12, 9, 5].map((level, i) => ({
  组件_通用_头像: { 组件_头像: (['heads/okoru', 'heads/saiyara', 'heads/tobb'] as const)[i]! },
  文本_等级: level,
}));

export default {
  'ui://activity/组件_活动_招募活动': { ...times, 文本_次数: { count: 12 }, list: goals },
  'ui://activity/组件_招募目标': goals[0],
  'ui://activity/组件_活动_邀请好礼': { ...times, list: friends, list2: invited },
  'ui://activity/组件_邀请目标': friends[0],
  'ui://activity/组件_受邀玩家': invited[0]!,
} satisfies Samples;
