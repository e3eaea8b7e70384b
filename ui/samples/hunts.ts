/*
 * Fills the event pages about behemoths, and the ranking and personal rewards that go with them.
 * Pages with tabs pass through the local `window` first, which lays the tabs beneath them, and
 * then get their own contents. The rest is data that map builds from short tables.
 */
import { cell, inWindow } from '.';
import type { Fill, Samples } from '.';
import type { Component } from '../../src/uikit';

/**
 * `chosen` is fixed, so each page that calls this shows the second tab, the beasts, as selected.
 */
const window = (page: Component, fill: Fill): void =>
  inWindow(page, fill, {
    title: ['活动', 'Events'],
    chosen: 1,
    tabs: [
      [['世界首领', 'Night Dragon'], false, 'defeated'],
      [['洪荒巨兽', 'Beasts'], true, 'beast'],
      [['拯救难民', 'Rescue'], false, 'goods/tent'],
    ],
  });

/**
 * The bars are looked up by index, so their array needs as many numbers as there are labels; the
 * `!` would hide a gap. The step at 20 is full and can be claimed, the one at 50 stands at 20.
 */
const steps = ([10, 20, 50, 80, 120, 160] as const).map((label, i) => ({
  进度条: [100, 100, 20, 0, 0, 0][i]!,
  组件_宝箱: { label, 状态: i === 0 ? '已领取' : i === 1 ? '可领取' : '未解锁' } as const,
}));

/**
 * From i = 3 on the lookup gives undefined, and ?? turns it into '其他'. Counts fall by 17: 90, 73,
 * 56, 39. The yellow row, i = 1, is repeated in white as the player's own rank.
 */
const places = ['[OAK]Oak League', '[BUN]Bakers of the North', '[OWL]The Night Watch', '[HNK]Iron Geese'].map(
  (name, i) =>
    ({
      背景: i === 1 ? '黄' : '蓝',
      排名: (['1', '2', '3'] as const)[i] ?? '其他',
      组件_排名: { 排名: (['1', '2', '3'] as const)[i] ?? '其他' },
      文本_排名: i + 1,
      文本_名字: name,
      文本_数量: { count: 90 - 17 * i },
      按钮_宝箱: { box: i < 3 ? 'chestGold' : 'chestIron' },
    }) as const,
);

const tasks = (
  [
    ['领取', ['参与1次巨兽战斗', 'Fight a behemoth'], '1/1'],
    ['前往', ['参与8次巨兽战斗', 'Fight behemoths 8 times'], '3/8'],
    ['已领取', ['击败20只野怪', 'Beat 20 monsters'], '20/20'],
  ] as const
).map(([类型, 文本_名字, 文本_数量]) => ({
  类型,
  文本_名字,
  文本_数量,
  list: [cell('diamond', 5, 30), cell('chestGold', 4, 1)],
}));

/** Behemoths, and the hunt of leagues for them. */
export default {
  'ui://activityJushou/组件_活动_洪荒巨兽': (page, fill) => {
    window(page, fill);
    fill(page, { 文本_倒计时: '03:41:07', 红点: '是', 组件_宣传背景: { image0: 'backdrops/meadow' } });
  },
  'ui://activityJushou/组件_活动_巨兽激战': (page, fill) => {
    window(page, fill);
    fill(page, {
      组件_宣传背景: { image0: 'backdrops/meadow' },
      显示联盟活动信息: '是',
      文本_联盟排名: { count: 2 },
      文本_打怪积分: { count: 25 },
      文本_倒计时: '03:41:07',
      文本_倒计时2: '62:41:07',
      个人奖励红点: '有',
      右箭头: '显示',
      红点: '是',
      组件_通用_建筑_世界: { icon: 'beast' },
      list: steps,
    });
  },
  'ui://activityJushou/组件_活动_瑞兽临门': (page, fill) => {
    window(page, fill);
    fill(page, {
      组件_宣传背景: { image0: 'backdrops/meadow' },
      文本_开始时间: '2026/01/05 00:00',
      文本_结束时间: '2026/01/12 00:00',
      文本_数量: 'X120',
      组件_通用_建筑_世界: { icon: 'luckyLion' },
    });
  },
  'ui://activityJushou/组件_活动_巨兽_排行榜': { list: places, 我的排名: '有', 组件_我的排名: { ...places[1]!, 背景: '白' } },
  'ui://activityJushou/组件_活动_巨兽_排行榜_行': places[0]!,
  'ui://activityJushou/组件_活动_巨兽_个人奖励': { list: tasks },
  'ui://activityJushou/组件_活动_巨兽_个人奖励_行': tasks[0]!,
} satisfies Samples;
