/*
 * Sample contents for two leaderboards that differ only in title and background, and for one row
 * of them. A shared builder returns the function that puts the board in its window and then fills
 * it, with the same prizes used throughout.
 */
import { cell, inWindow } from '.';
import type { Fill, SampleAt, Samples } from '.';
import type { ViewAt } from '../../src/uikit';

const prizes = [cell('diamond', 4, 600), cell('ticketGold', 5, 8)];
/**
 * A row for a range of places, with a limit instead of a player. The copies in the board replace
 * only the range and keep the limit and prizes.
 */
const band: SampleAt<'ui://activityRankCommon/组件_活动_通用排行榜_行'> = {
  文本_排名: '4-10',
  文本_限制: { count: 40 },
  list: prizes,
};

const single: typeof band = {
  详细信息: '是',
  文本_排名: 4,
  文本_名字: 'Old Harrow',
  文本_数值: 197,
  组件_通用_头像: { 组件_头像: 'heads/avatar05' },
  list: prizes,
};

const winner = (name: string, face: 'avatar01' | 'avatar05' | 'avatar09', points: number) =>
  ({ 详细信息: '是', 文本_名字: name, 组件_通用_头像: { 组件_头像: `heads/${face}` }, 文本_数值: points, list: prizes }) as const;

/**
 * Takes what differs and returns the filler that Samples expects. The view is typed by the first
 * board, so both boards must keep the same named parts.
 */
const page =
  (title: readonly [string, string], background: 'festival' | 'hall') =>
  (view: ViewAt<'ui://activityRankCommon/组件_活动_通用排行榜_招募大神'>, fill: Fill): void => {
    inWindow(view, fill, { title: ['活动', 'Events'], tabs: [[title, false, 'ranks']] });
    // The third place has a limit and prizes but no winner, which shows a place nobody has taken.
    // The list goes on from place 4.
    fill(view, {
      组件_宣传背景: { image0: `backdrops/${background}` },
      文本_开始时间: '2026/12-21 00:00:00',
      文本_结束时间: '2026/12-28 00:00:00',
      组件_第1名: winner('Isolde', 'avatar09', 260),
      组件_第2名: winner('Bram', 'avatar05', 231),
      组件_第3名: { 文本_限制: { count: 60 }, list: prizes },
      list: [single, { ...band, 文本_排名: '5-10' }, { ...band, 文本_排名: '11-50' }],
      组件_我的排行: { 排名: '其他', 文本_排名: 12, 文本_名字: 'Mira', 文本_数值: 34, list: prizes },
    });
  };

export default {
  'ui://activityRankCommon/组件_活动_通用排行榜_招募大神': page(['招募大神', 'Top Recruiters'], 'hall'),
  'ui://activityRankCommon/组件_活动_通用排行榜_钻石大亨': page(['钻石大亨', 'Big Spenders'], 'festival'),
  'ui://activityRankCommon/组件_活动_通用排行榜_行': band,
} satisfies Samples;
