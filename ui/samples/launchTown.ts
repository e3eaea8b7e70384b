/*
 * Sample contents for an event in which leagues fight over four towers: the event page, the
 * personal rewards and the league ranking. The tower names feed both the cards on the page and the
 * holding times in the ranking. The first entry of a generated list doubles as the sample of a
 * single row.
 */
import { cell, inWindow } from '.';
import type { Samples } from '.';

const names = [
  ['紫色高塔', 'Violet Tower'],
  ['红色高塔', 'Red Tower'],
  ['绿色高塔', 'Green Tower'],
  ['蓝色高塔', 'Blue Tower'],
] as const;

/**
 * The index sets the variety: tower 0 is the player's own, tower 2 alone is marked as not held by
 * the 联盟, and the others belong to a second league.
 */
const cards = names.map(
  (name, i) =>
    ({
      组件_通用_建筑_世界: { icon: 'watchTower' },
      文本_名字: name,
      联盟: i === 2 ? 'no' : 'yes',
      自己: i === 0 ? 'yes' : 'no',
      文本_联盟: i === 0 ? '[OAK]Oak League' : '[BUN]Bakers of the North',
    }) as const,
);

/**
 * Points fall by 90 a place: 420, 330, 240, 150. The second league is the player's own, and its
 * 330 is repeated by hand in the separate row of the ranking sample.
 */
const leagues = ['[OAK]Oak League', '[BUN]Bakers of the North', '[OWL]The Night Watch', '[HNK]Iron Geese'].map((league, i) => {
  // The tuple has three entries, so the fourth league reads undefined and falls back to '其他',
  // while its 文本_排名 still says 4.
  const place = (['1', '2', '3'] as const)[i] ?? '其他';
  return {
    排名: place,
    自己: i === 1 ? '是' : '否',
    组件_排名: { 排名: place },
    文本_排名: i + 1,
    文本_名字: league,
    文本_数值: 420 - 90 * i,
    列表_时间: names.map((name, n) => ({ 文本_名字: name, 文本_时间: `00:${20 - 4 * i + n}:40` })),
  } as const;
});

/**
 * One step for each reward state. The goal appears in the title and again as the maximum of the
 * progress, so both come from max.
 */
const steps = (
  [
    ['领取', 100, 100],
    ['未完成', 120, 250],
    ['已领取', 20, 20],
  ] as const
).map(([领取状态, num, max]) => ({
  领取状态,
  文本_标题: { num: max },
  文本_进度: { num, max },
  list: [cell('diamond', 5, 20), cell('research', 4, 2)],
}));

/** The war for the launch towers. */
export default {
  'ui://activityLaunchTown/组件_活动_发射塔争夺战': (page, fill) => {
    inWindow(page, fill, {
      title: ['活动', 'Events'],
      chosen: 1,
      tabs: [
        [['最强指挥官', 'Best Commander'], 2, 'events'],
        [['发射塔', 'Towers'], true, 'watchTower'],
        [['世界首领', 'Night Dragon'], false, 'defeated'],
      ],
    });
    fill(page, {
      进行中: '是',
      文本_倒计时: '00:41:07',
      组件_宣传背景: { image0: 'backdrops/hall' },
      发射塔1: cards[0]!,
      发射塔2: cards[1]!,
      发射塔3: cards[2]!,
      发射塔4: cards[3]!,
      按钮_个人奖励: { 红点: '是' },
    });
  },
  'ui://activityLaunchTown/组件_发射塔争夺战_个人奖励': { 文本_积分: 120, 文本_倒计时: '00:41:07', list: steps },
  'ui://activityLaunchTown/组件_发射塔争夺战_个人奖励_行': steps[0]!,
  'ui://activityLaunchTown/组件_发射塔争夺战_排行榜_联盟积分': {
    list: leagues,
    组件_排行榜项: {
      排名: '2',
      组件_排名: { 排名: '2' },
      文本_名字: 'Mira',
      文本_描述: '[OAK]Oak League',
      文本_数值: 330,
    },
  },
  'ui://activityLaunchTown/组件_发射塔争夺战_排行榜_联盟积分_行': leagues[0]!,
  'ui://activityLaunchTown/组件_发射塔_占领时间': { 文本_名字: names[0], 文本_时间: '00:20:40' },
} satisfies Samples;
