/*
 * Supplies samples for the Christmas Eve event. Each page is filled with its own fields and then
 * framed by inWindow, with the tab index 0, 1 or 2 in the order of the tabs. The task list feeds
 * the tasks page, and its first entry is also the sample of a single task.
 */
import { cell, inWindow } from '.';
import type { SampleAt, Samples, Window } from '.';

const window = (chosen: number): Window => ({
  title: ['圣诞夜', 'Christmas Eve'],
  tabs: [
    [['圣诞福利', 'Gifts'], 1, 'gift'],
    [['圣诞任务', 'Tasks'], 2, 'tasks'],
    [['限时兑换', 'Exchange'], false, 'swap'],
  ],
  chosen,
  scene: 'ui://activityChristmas/组件_炉边',
});

const time = { 文本_开始时间: '2026-12-21 00:00:00', 文本_结束时间: '2026-12-27 23:59:59' };
const [canes, diamonds] = [cell('goods/sugarCane', 3, 5), cell('diamond', 5, 5)];
/**
 * Covers three stages: 10/10 with 领取, 4/10 without 领取状态, and 已领取 without a progress text.
 * Reordering them changes which stage the single-task sample shows, because it takes index 0.
 */
const tasks: SampleAt<'ui://common/组件_通用_节日任务'>[] = [
  {
    文本_登入: ['击败10只偷吃饼干的野怪', 'Beat 10 monsters who steal biscuits'],
    文本_条件: '10/10',
    list: [canes, diamonds],
    领取状态: '领取',
  },
  {
    文本_登入: ['收取10次金币，买烤鹅', 'Collect gold 10 times, for the roast goose'],
    文本_条件: '4/10',
    list: [canes, diamonds],
  },
  {
    文本_登入: ['帮盟友包10次礼物', 'Help your allies 10 times with their presents'],
    list: [canes, diamonds],
    领取状态: '已领取',
  },
];

export default {
  'ui://common/组件_通用_节日任务': tasks[0]!,
  'ui://activityChristmas/组件_炉边': {},
  'ui://activityChristmas/组件_圣诞活动_圣诞活动'(page, fill) {
    fill(page, {
      ...time,
      进度条_登录: 3,
      宝箱1: false,
      宝箱2: { 礼包状态: '可领取' },
      宝箱3: false,
      宝箱4: false,
      宝箱6: false,
      文本_福利标题: ['第3天福利', 'Gifts of day 3'],
      list: [canes, diamonds],
    });
    inWindow(page, fill, window(0));
  },
  'ui://activityChristmas/组件_圣诞活动_圣诞任务'(page, fill) {
    fill(page, { ...time, list: tasks });
    inWindow(page, fill, window(1));
  },
  'ui://activityChristmas/组件_圣诞活动_限时兑换'(page, fill) {
    fill(page, { 文本_倒计时: '71:47:20' });
    inWindow(page, fill, window(2));
  },
} satisfies Samples;
