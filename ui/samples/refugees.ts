/*
 * Sample data for the rescue event: its page inside the events window, the list of camps and one
 * camp row.
 */
import { cell, inWindow } from '.';
import type { Samples } from '.';

/**
 * Turns coordinate pairs into rows, so [30, 112] reads 'X:30  Y:112'.
 */
const ruins = (
  [
    [30, 112],
    [36, 131],
  ] as const
).map(([x, y]) => ({
  icon: 'goods/tent' as const,
  文本_名字: ['旅人营地', 'Travellers'] as const,
  文本_坐标: `X:${x}  Y:${y}`,
}));

/** Travellers who wait for an escort. */
export default {
  'ui://activityRefugee/组件_活动_拯救难民': (page, fill) => {
    // Tabs count from 0, so chosen: 1 marks the rescue tab, the second.
    inWindow(page, fill, {
      title: ['活动', 'Events'],
      chosen: 1,
      tabs: [
        [['洪荒巨兽', 'Beasts'], false, 'beast'],
        [['拯救难民', 'Rescue'], false, 'goods/tent'],
      ],
    });
    fill(page, {
      组件_宣传背景: { image0: 'backdrops/meadow' },
      组件_通用_物品1: cell('chestGold', 5),
      组件_通用_物品2: cell('scrollSkill', 4),
      组件_获取求助信: { 文本_拥有: { count: 2 } },
      组件_使用求助信: { 按钮_使用: { icon: 'mail', 文本_需要数量: 1 } },
    });
  },
  'ui://activityRefugee/组件_活动_拯救难民列表': { list: ruins },
  'ui://activityRefugee/组件_活动_拯救难民_行': ruins[0]!,
} satisfies Samples;
