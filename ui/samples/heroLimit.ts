/*
 * Fills the four tabs of the limited recruitment event and the single rows they are made of. Each
 * page function first calls inWindow with the index of its tab and then fills the page itself. The
 * page must already have a parent, because inWindow adds the window there, beneath the page.
 */
import { cell, inWindow } from '.';
import type { SampleAt, Samples, Window } from '.';

/**
 * Tasks, packs and ranks all hold this same array, so a change here shows in each of their rows.
 */
const prizes = [cell('diamond', 4, 600), cell('ticketGold', 5, 6)];
const name = ['昂杜尔', 'Ondur'] as const;

/**
 * Has no `scene`, so inWindow keeps the paper of the window on.
 */
const events = (chosen: number): Window => ({
  title: ['限时活动', 'Limited Events'],
  chosen,
  tabs: [
    [['活动招募', 'Recruit'], true, 'scrollRecruit'],
    [['英雄升级', 'Hero Levels'], 1, 'growth'],
    [['限时购买', 'Hero Packs'], false, 'shop'],
    [['招募排行', 'Ranks'], false, 'ranks'],
  ],
});

/**
 * `as const` keeps each triple a tuple, so 状态 stays one of the allowed pages instead of any
 * string. [10, '不可领取', '7/10'] becomes the row 'Ondur reaches level 10' with the progress 7/10.
 */
const tasks: SampleAt<'ui://activityZhaomu/组件_活动_英雄升级_行'>[] = (
  [
    [5, '未领取', '5/5'],
    [10, '不可领取', '7/10'],
    [20, '不可领取', '7/20'],
  ] as const
).map(([level, 状态, 文本_任务进度]) => ({
  状态,
  文本_任务进度,
  组件_任务描述: [`昂杜尔升至${level}级`, `Ondur reaches level ${level}`],
  list: prizes,
}));

/**
 * 可购买 is not worked out from 文本_条件: the first pack says 1 of 1 and sets '否' by hand.
 */
const packs: SampleAt<'ui://activityZhaomu/组件_限时招募活动_礼包'>[] = [
  { 文本_名字: ['小酒一杯', 'A Small Drink'], list: prizes, 文本_条件: { number: 1, count: 1 }, 可购买: '否' },
  { 文本_名字: ['酒馆套餐', 'A Tavern Meal'], list: prizes, 文本_条件: { number: 0, count: 2 }, 按钮_购买: '￥30' },
];

/**
 * Places 1 and 2 have pages of their own; place 4 takes '其他' and gives its number in 文本_排名.
 */
const ranks: SampleAt<'ui://activityZhaomu/组件_限时招募活动_排行榜_行'>[] = [
  {
    排名: '1',
    组件_通用_头像: { 组件_头像: 'heads/avatar09' },
    文本_名字: 'Isolde',
    文本_描述: ['4星2阶', '4 stars, step 2'],
    list: prizes,
  },
  {
    排名: '2',
    组件_通用_头像: { 组件_头像: 'heads/avatar05' },
    文本_名字: 'Bram',
    文本_描述: ['4星1阶', '4 stars, step 1'],
    list: prizes,
  },
  { 排名: '其他', 文本_排名: 4, 文本_描述: ['需要2星', 'At least Star 2'], list: prizes },
];

export default {
  'ui://activityZhaomu/组件_活动_活动招募': (page, fill) => {
    inWindow(page, fill, events(0));
    fill(page, {
      组件_英雄_形象: { 加载器_背景: 'backdrops/parchment', 组件_英雄半身像: { 加载器_英雄头像: 'halves/ondur' } },
      文本_品质: ['传说', 'Legendary'],
      文本_倒计时: '62:10:05',
      组件_英雄_名字类型: { 文本_名字: { name }, type: '2' },
    });
  },
  'ui://activityZhaomu/组件_活动_英雄升级': (page, fill) => {
    inWindow(page, fill, events(1));
    fill(page, {
      组件_宣传背景: { image0: 'backdrops/hall' },
      文本_名字: { name, type: ['升级', 'Level up'] },
      文本_开始时间: '2026/12-21 00:00:00',
      文本_结束时间: '2026/12-28 00:00:00',
      list: tasks,
    });
  },
  'ui://activityZhaomu/组件_活动_英雄升级_行': tasks[0]!,
  'ui://activityZhaomu/组件_限时招募活动_限时购买': (page, fill) => {
    inWindow(page, fill, events(2));
    fill(page, { 组件_宣传背景: { image0: 'backdrops/hall' }, 文本_倒计时: '62:10:05', list: packs });
  },
  'ui://activityZhaomu/组件_限时招募活动_礼包': packs[1]!,
  'ui://activityZhaomu/组件_限时招募活动_排行榜': (page, fill) => {
    inWindow(page, fill, events(3));
    // 组件_自己 copies the second row and overrides it afterwards, so '其他' and 31 replace place 2.
    fill(page, {
      组件_宣传背景: { image0: 'backdrops/hall' },
      文本_规则: ['全服比拼：谁的昂杜尔星级最高', 'Whose Ondur has most stars on all servers?'],
      list: ranks,
      组件_自己: { ...ranks[1]!, 排名: '其他', 文本_排名: 31, 自己: '是' },
    });
  },
  'ui://activityZhaomu/组件_限时招募活动_排行榜_行': ranks[0]!,
} satisfies Samples;
