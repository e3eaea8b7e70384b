/*
 * Sample contents for an event in which a dragon raids the city: the event page, its ranking and
 * the rewards. The page is put in its window and then filled, and the second step and two of the
 * places are used again on their own.
 */
import { cell, inWindow } from '.';
import type { Samples } from '.';

/**
 * The bars match the 480 points on the page: 100 and 300 are reached, and 480 lies 60 percent of
 * the way from 300 to 600. The later ones stay empty.
 */
const steps = ([100, 300, 600, 1000, 1500] as const).map((label, i) => ({
  进度条: [100, 100, 60, 0, 0][i]!,
  组件_宝箱: { label, 状态: i === 0 ? '已领取' : i === 1 ? '可领取' : '未解锁' } as const,
}));

/**
 * The undefined name is an open place, which gets the invitation text and no points state. Index 1
 * is the player's own row.
 */
const places = ['Queen Isolde', 'Mira', 'Old Harrow', 'Bram the Calm', undefined].map(
  (name, i) =>
    ({
      排名: (['1', '2', '3'] as const)[i] ?? '其他',
      组件_排名: { 排名: (['1', '2', '3'] as const)[i] ?? '其他' },
      文本_排名: i + 1,
      积分: name ? '有' : '无',
      当前: i === 1 ? '是' : '否',
      文本_玩家名称: name ?? (['暂未有玩家上榜', 'Up for grabs'] as const),
      文本_杀敌积分: { count: 2800 - 600 * i },
      按钮_宝箱: { loader: i < 3 ? 'chestGold' : 'chestIron' },
    }) as const,
);

/** A dragon who attacks the player's city in waves. */
export default {
  'ui://activityMagicDragon/组件_活动_魔龙入侵': (page, fill) => {
    inWindow(page, fill, {
      title: ['限时活动', 'Limited Events'],
      tabs: [
        [['魔龙入侵', 'Dragon Raid'], true, 'dragon'],
        [['瑞兽临门', 'Lucky Beast'], false, 'luckyLion'],
      ],
    });
    fill(page, {
      组件_宣传背景: { image0: 'backdrops/rivals' },
      文本_开始时间: '2026/05/11 00:00',
      文本_结束时间: '2026/05/18 00:00',
      文本_积分: { count: 480 },
      组件_通用_建筑_世界: { icon: 'dragon' },
      list: steps,
    });
  },
  'ui://async/组件_宝箱_阶段': steps[1]!,
  'ui://activityMagicDragon/组件_活动_魔龙排行榜': { list: places, 组件_排行_自己: places[1]! },
  'ui://activityMagicDragon/组件_活动_魔龙排行榜_行': places[0]!,
  'ui://activityMagicDragon/组件_魔龙_查看奖励': { list: [cell('diamond', 5, 30), cell('ticket', 4, 1)] },
} satisfies Samples;
