/*
 * Supplies samples for the boat race: the race page, the boost dialog and the ranking. The page
 * calls inWindow before fill, and the ranking rows come from one list that is reused for the
 * current player and the single row.
 */
import { inWindow } from '.';
import type { Samples } from '.';

/**
 * Bars and states are picked by index, so the five labels need five bar values. Label 1 is
 * claimed, 3 can be claimed, and 6 is locked with its bar at 33.
 */
const chests = ([1, 3, 6, 10, 15] as const).map((label, i) => ({
  进度条: [100, 100, 33, 0, 0][i]!,
  组件_宝箱: { label, 状态: i === 0 ? '已领取' : i === 1 ? '可领取' : '未解锁' } as const,
}));

/**
 * Times start at 352 and grow by 6 per place, ending at 376 for the fifth. That last entry is the
 * player's own, hence places[4] below; the first three get the gold chest.
 */
const places = ['Queen Isolde', 'Mira', 'Old Harrow', 'Bram the Calm', 'Tessa'].map(
  (name, i) =>
    ({
      排名: (['1', '2', '3'] as const)[i] ?? '其他',
      组件_排名: { 排名: (['1', '2', '3'] as const)[i] ?? '其他' },
      文本_排名: i + 1,
      自己: i === 4 ? '是' : '否',
      文本_名称: name,
      文本_时间: { s: 352 + 6 * i },
      按钮_奖励: { icon: i < 3 ? 'chestGold' : 'chestIron' },
    }) as const,
);

/** Boats that race around the world. */
export default {
  'ui://dragonBoatRace/组件_端午节_龙舟竞速'(page, fill) {
    inWindow(page, fill, {
      title: ['端午节', 'Dragon Boats'],
      tabs: [
        [['端午福利', 'Gifts'], false, 'gift'],
        [['龙舟竞速', 'Boat Race'], 1, 'dragon'],
      ],
      chosen: 1,
    });
    fill(page, {
      文本_次数: { count: 4 },
      文本_鼓舞: { count: 40 },
      list: chests,
      按钮_开始竞速: { 文本_需要数量: '(2/3)' },
      按钮_重置: { 组件_通用_资源: { icon: 'diamond' }, 文本_需要数量: 30 },
    });
  },
  'ui://dragonBoatRace/组件_端午节_竞速鼓舞': {
    文本_加成: '40%',
    滑动条: 40,
    按钮_确定: { 组件_通用_资源: { icon: 'diamond' }, 文本_需要数量: 60 },
  },
  'ui://dragonBoatRace/组件_端午节_排行榜': { list: places, 组件_排行榜_当前玩家: places[4]! },
  'ui://dragonBoatRace/组件_端午节_排行榜_行': places[0]!,
} satisfies Samples;
