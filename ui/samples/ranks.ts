/*
 * Fills the ranking windows, their rows and the place rewards with sample data. Short tables of
 * names and powers are mapped into rows whose place comes from their position, so the order of a
 * table is its ranking. Full pages, single rows and the pinned row of the current player draw on
 * these same arrays. The three paged rankings also put themselves into a shared window with their
 * own tab chosen.
 */
import { cell, inWindow } from '.';
import type { Samples, Window } from '.';

const players = [
  ['Queen Isolde', 'Oakheart', 'avatar09', '128.46M'],
  ['Bram', 'Highmoor', 'avatar02', '97.02M'],
  ['Old Harrow', 'Redmarsh', 'avatar05', '88.11M'],
  ['Mira', 'Oakheart', 'avatar07', '71.93M'],
  ['Tobias', 'Saltford', 'avatar03', '70.04M'],
  ['Wren', 'Highmoor', 'avatar01', '64.50M'],
  ['Captain Dunmore', 'Saltford', 'avatar04', '59.28M'],
  ['Ysolt', 'Redmarsh', 'avatar06', '51.77M'],
] as const;

/**
 * Index 3 is marked as the player's own row, so the fourth entry must stay if a pinned row is to
 * show the same player as the list.
 */
const ranks = players.map(([name, town, face, power], i) => {
  // The cast claims 1 to 3, but the string runs up to '8' here. The i < 3 tests below keep 排名
  // within its named values and send the rest to '其他', while 文本_排名 shows the real number.
  const place = String(i + 1) as '1' | '2' | '3';
  return {
    排名: i < 3 ? place : '其他',
    自己: i === 3 ? '是' : '否',
    组件_排名: { 排名: i < 3 ? place : '其他' },
    文本_排名: place,
    文本_名字: name,
    文本_描述: town,
    组件_通用_头像: { 组件_头像: `heads/${face}` },
    文本_数值: power,
  } as const;
});

/**
 * Only the diamonds differ between places. The reward list passes 1000 - i * 200, so its fourth
 * entry, i = 3, gets 400, the same as the 4-10 row in rewards.
 */
const prizes = (diamonds: number) =>
  [cell('diamond', 4, diamonds), cell('chestGold', 5, 3), cell('scrollRecruit', 5, 2), cell('resourceBox', 3, 10)] as const;

const rewards = [
  { 组件_排名: { 排名: '1' }, rewardList: prizes(1000) },
  { 组件_排名: { 排名: '2' }, rewardList: prizes(800) },
  { 组件_排名: { 排名: '3' }, rewardList: prizes(600) },
  { 文本_排名: '4-10', rewardList: prizes(400) },
  { 文本_排名: '11-50', rewardList: prizes(200) },
] as const;

/**
 * Holds the same place rule as ranks for leagues and heroes; a change to one belongs in the other
 * too. For i = 3 it gives 排名 '其他', 文本_排名 '4' and 自己 '是'.
 */
const placeOf = (i: number) => {
  const place = String(i + 1) as '1' | '2' | '3';
  return {
    排名: i < 3 ? place : '其他',
    自己: i === 3 ? '是' : '否',
    组件_排名: { 排名: i < 3 ? place : '其他' },
    文本_排名: place,
  } as const;
};

/**
 * Needs at least four entries, because the league page pins leagues[3] as the player's own.
 */
const leagues = (
  [
    ['badges/oak', 'Oak League', 'Isolde', '812M'],
    ['badges/anchor', 'Salt and Sail', 'Old Harrow', '764M'],
    ['badges/moon', 'The Night Watch', 'Tamsin', '640M'],
    ['badges/rose', 'Rose Garden', 'Mira', '512M'],
  ] as const
).map(([icon, name, leader, power], i) => ({ ...placeOf(i), icon, 文本_名字: name, 文本_描述: leader, 文本_数值: power }));

const heroes = (
  [
    ['heads/sunna', 'Sunna', 'Isolde', '1.2M'],
    ['heads/verabeth', 'Verabeth', 'Bram', '1.1M'],
    ['heads/saiyara', 'Saiyara', 'Tamsin', '980K'],
    ['heads/okoru', 'Okoru', 'Mira', '912K'],
  ] as const
).map(([icon, name, owner, power], i) => ({
  ...placeOf(i),
  组件_英雄: { 装载器_背景: 'skins/cell.5', icon, 文本_等级: 'Lv. 38' } as const,
  文本_英雄: name,
  文本_所属: owner,
  文本_数值: power,
}));

/** The window of all rankings, on one of its pages. */
const rankings = (chosen: number): Window => ({
  title: ['排行榜', 'Ranking'],
  tabs: [[['战力排行', 'Power']], [['联盟排行', 'Leagues']], [['英雄排行', 'Heroes']]],
  chosen,
});

/** Who is the strongest, and what that is worth. */
export default {
  'ui://async/组件_排行榜2': {
    组件_通用_弹窗: {
      组件_通用_弹窗: { title: ['试炼排行榜', 'Trial Ranking'] },
      分页列表: {
        分页列表: [{ title: ['勇者', 'Heroes'], 状态: '选中' }, { title: ['陆军', 'Land'] }, { title: ['空军', 'Air'] }],
      },
    },
    list: ranks,
  },
  'ui://async/组件_排行榜_分页': { list: ranks },
  'ui://async/组件_排行榜_行': ranks[0]!,
  'ui://async/组件_排名奖励': {
    list: (['第1名奖励', '第2名奖励', '第3名奖励', '第4-10名奖励'] as const).map((title, i) => ({
      文本_标题: [title, `Place ${i < 3 ? i + 1 : '4-10'}`] as const,
      list: prizes(1000 - i * 200),
    })),
  },
  'ui://async/组件_排名奖励_行': { 文本_标题: ['第1名奖励', 'Place 1'], list: prizes(1000) },
  'ui://async/组件_排名奖励2_分页': { list: rewards },
  'ui://async/组件_排名奖励2_行': rewards[0],
  'ui://rank/组件_排行榜_玩家': ranks[0]!,
  'ui://rank/组件_排行榜_单个榜_行': ranks[0]!,
  'ui://rank/组件_排行榜_联盟': leagues[0]!,
  'ui://rank/组件_排行榜_英雄': heroes[0]!,
  'ui://rank/组件_排行榜_战力排行分页': (page, fill) => {
    // The number is the position of this page's tab in rankings, counted from 0.
    inWindow(page, fill, rankings(0));
    fill(page, { list: ranks, 组件_排行榜_当前玩家: ranks[3]! });
  },
  'ui://rank/组件_排行榜_联盟排行分页': (page, fill) => {
    inWindow(page, fill, rankings(1));
    fill(page, { list: leagues, 组件_排行榜_联盟列表单项: leagues[3]! });
  },
  'ui://rank/组件_排行榜_英雄排行分页': (page, fill) => {
    inWindow(page, fill, rankings(2));
    // Heroes have no pinned row, unlike the two pages above.
    fill(page, { list: heroes });
  },
  'ui://rank/组件_排行榜_单个榜': {
    组件_通用_弹窗: { title: ['等级排行榜', 'Level Ranking'] },
    list: ranks,
    组件_排行榜_当前玩家: ranks[3]!,
  },
} satisfies Samples;
