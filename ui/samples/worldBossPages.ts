/*
 * Supplies example contents for two event pages that share a window title and tabs. Both are
 * functions that set up the window with `inWindow` and then fill the page itself.
 */
import { cell, inWindow } from '.';
import type { Samples } from '.';

/** The boss of the world, and chests that fall from the sky. */
export default {
  'ui://activityABoss/组件_活动世界boss_活动': (page, fill) => {
    inWindow(page, fill, {
      title: ['活动', 'Events'],
      tabs: [
        [['世界首领', 'Night Dragon'], false, 'defeated'],
        [['天降宝箱', 'Sky Chests'], true, 'chestGold'],
      ],
    });
    fill(page, { 组件_宣传背景: { image0: 'backdrops/night' }, 组件_通用_建筑_世界: { icon: 'dragon' } });
  },
  'ui://activityADailyTreasure/组件_活动_天降宝箱': (page, fill) => {
    // `chosen` counts from 0, so 1 picks the chests, the second tab. The tabs are written out in
    // both functions; keep the two lists equal.
    inWindow(page, fill, {
      title: ['活动', 'Events'],
      chosen: 1,
      tabs: [
        [['世界首领', 'Night Dragon'], false, 'defeated'],
        [['天降宝箱', 'Sky Chests'], true, 'chestGold'],
      ],
    });
    fill(page, {
      组件_宣传背景: { image0: 'backdrops/night' },
      文本_数量: 4,
      档次: '3',
      用钻石: '是',
      count: '2/5',
      星: 3,
      list: [cell('energy', 4, 1), cell('ticket', 3, 1)],
      按钮_钻石开启: { 文本_需要数量: 20 },
      按钮_消耗_免费开启: { 文本_需要数量: 2 },
    });
  },
} satisfies Samples;
