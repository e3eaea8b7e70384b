/*
 * Supplies samples for the war between two servers. Each of the three pages calls inWindow with
 * its tab index and then fills itself from constants built at the top. The ranking, the defenders
 * and the score steps are mapped from short lists, and single rows are picked out of them by
 * index. duel provides the bars for both the overview page and the donation view.
 */
import { cell, inWindow } from '.';
import type { Samples, Window } from '.';

/**
 * The rewards tab gets true as its second element when it is the chosen one, and false on the
 * other two pages.
 */
const tabs = (chosen: number): Window => ({
  title: ['跨服战', 'Server War'],
  chosen,
  tabs: [[['跨服信息', 'War']], [['积分兑奖', 'Rewards'], chosen === 1], [['杀敌排行', 'Ranks']]],
});

const fort = { 组件_通用_建筑_世界: { icon: 'wall' } } as const;
/**
 * Turns two scores into shares of 100: duel(420, 380) gives 52.5 and 47.5, duel(1, 9) gives 10 and
 * 90. At least one score must be above zero, because 0 and 0 would divide zero by zero and yield
 * NaN.
 */
const duel = (blue: number, red: number) =>
  ({ 数值1: blue, 数值2: red, 进度1: (blue * 100) / (blue + red), 进度2: (red * 100) / (blue + red) }) as const;

const gift = [cell('diamond', 5, 60), cell('speedUpTrain', 3, 5)];

const heads = [
  'heads/avatar01',
  'heads/avatar02',
  'heads/avatar03',
  'heads/avatar04',
  'heads/avatar05',
  'heads/avatar06',
] as const;

/**
 * Each name takes the head at the same index, so heads needs at least as many entries as there are
 * names. Values fall from 240K in steps of 20 to 140K.
 */
const ranks = (['Queen Isolde', 'Bram', 'Old Harrow', 'Mira', 'Tobias', 'Wren'] as const).map((name, i) => {
  const place = (['1', '2', '3'] as const)[i] ?? '其他';
  return {
    排名: place,
    自己: i === 3 ? '是' : '否',
    组件_排名: { 排名: place },
    文本_排名: i + 1,
    文本_名字: name,
    文本_描述: ['翠谷', 'Golden Vale'],
    组件_通用_头像: { 组件_头像: heads[i]! },
    文本_数值: `${240 - 20 * i}K`,
  } as const;
});

const defenders = (['Queen Isolde', 'Bram', 'Old Harrow'] as const).map(
  (name, i) =>
    ({
      组件_通用_头像: { 组件_头像: heads[i]! },
      文本_名字: name,
      文本_等级: { lv: 32 - i },
      列表_兵种信息: [cell('attack', 4, 12), cell('siege', 5, 4)],
    }) as const,
);

/**
 * The states fit the 500 points on the page: 100 is claimed, 300 can be claimed and 600 is out of
 * reach. One claimed step of three also matches 文本_奖励进度. The slice makes a new list with the first
 * gift and leaves gift itself whole.
 */
const scores = (
  [
    [100, '已领取'],
    [300, '可领取'],
    [600, '不可领取'],
  ] as const
).map(
  ([score, 奖励1状态]) =>
    ({ title: [`${score}挑战积分`, `Score ${score}`], 奖励1状态, list1: gift, list2: gift.slice(0, 1) }) as const,
);

/** The war between two servers. */
export default {
  'ui://activityCrossService/组件_活动_跨服战_跨服信息_分页': (page, fill) => {
    inWindow(page, fill, tabs(0));
    fill(page, {
      文本_名字1: ['晨光 420分', 'S1 Dawn 420'],
      文本_名字2: ['暮色 380分', 'S2 Dusk 380'],
      文本_倒计时: '00:02:41',
      进度_上: duel(420, 380),
      进度_下: duel(1, 9),
      堡垒_上: fort,
      堡垒_下: fort,
    });
  },
  'ui://activityCrossService/组件_活动_跨服战_积分兑奖_分页': (page, fill) => {
    inWindow(page, fill, tabs(1));
    fill(page, { 文本_当前积分: 500, 文本_奖励进度: { num: 1, max: 3 }, 按钮_领奖: { 可领奖: '是' }, list: scores });
  },
  'ui://activityCrossService/组件_活动_跨服战_积分兑奖_行': scores[1]!,
  'ui://activityCrossService/组件_活动_跨服战_杀敌排行_分页': (page, fill) => {
    inWindow(page, fill, tabs(2));
    fill(page, { 有数据: '是', 敌服: '是', list: ranks, 组件_排行榜项: ranks[3]! });
  },
  'ui://activityCrossService/组件_跨服战_敌服排行': { list: ranks },
  'ui://activityCrossService/组件_跨服战_前线战场_捐献': {
    组件_通用_建筑_世界: fort.组件_通用_建筑_世界,
    文本_名字1: 'S1',
    文本_名字2: 'S2',
    文本_数量1: { num: 420 },
    文本_数量2: { num: 380 },
    进度条_比例: duel(420, 380),
    组件_通用_物品: cell('resourceBox', 4, 20),
  },
  'ui://activityCrossService/组件_跨服战_前线战场_战斗': {
    组件_通用_建筑_世界: fort.组件_通用_建筑_世界,
    文本_名字: 'S2',
    自己服务器: '是',
    list: defenders,
  },
  'ui://activityCrossService/组件_跨服战_前线战场_战斗_详情': { list: defenders },
  'ui://activityCrossService/组件_前线战场_守军': defenders[0]!,
} satisfies Samples;
