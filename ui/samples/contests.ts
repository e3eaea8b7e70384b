/*
 * Supplies samples for two daily-theme races that share most of their content. The steps, the
 * ranking and race are built once; the second race spreads race and adds its start and end. Page
 * functions call inWindow first, with events or kinds choosing the tab, and then fill the page.
 * Rows shown alone are taken from the same arrays by index.
 */
import { cell, inWindow } from '.';
import type { SampleAt, Samples, Window } from '.';

const prizes = [cell('diamond', 4, 400), cell('ticket', 5, 4), cell('speedUpTrain', 3, 20)];

/**
 * The points go into the task text, while the progress is typed out. Steps at 1000 and 2000 are
 * reached, those at 4000 and 8000 stand at 3,400, the score race also shows, and the 已领取 step
 * comes last although it has the lowest points.
 */
const steps: SampleAt<'ui://commander/组件_最强指挥官_任务'>[] = (
  [
    [1000, '领取', '1,000/1,000'],
    [2000, '领取', '2,000/2,000'],
    [4000, '未完成', '3,400/4,000'],
    [8000, '未完成', '3,400/8,000'],
    [500, '已领取', ''],
  ] as const
).map(([points, 领取状态, 文本_进阶]) => ({
  领取状态,
  文本_进阶,
  文本_登入: [`获得${points}积分`, `Earn ${points} points`],
  list: [cell('speedUpTrain', 3, 2), cell('gold', 2, '50K')],
}));

/**
 * The value drops by 2 per index in front of a fixed .4K: 24.4K, 22.4K and so on to 14.4K for the
 * sixth. Index 3 is the player's own row, which is why the rankings pick ranks[3] for the current
 * player.
 */
const ranks = (
  [
    ['Queen Isolde', 'avatar09'],
    ['Bram', 'avatar02'],
    ['Old Harrow', 'avatar05'],
    ['Mira', 'avatar07'],
    ['Tobias', 'avatar03'],
    ['Wren', 'avatar01'],
  ] as const
).map(([name, face], i) => {
  // Past the third entry the lookup is undefined and falls back to 其他, so the exact place is then
  // found in 文本_排名 alone.
  const place = (['1', '2', '3'] as const)[i] ?? '其他';
  return {
    排名: place,
    自己: i === 3 ? '是' : '否',
    组件_排名: { 排名: place },
    文本_排名: i + 1,
    文本_名字: name,
    文本_描述: ['32级', 'Level 32'],
    组件_通用_头像: { 组件_头像: `heads/${face}` },
    文本_数值: `${24 - 2 * i}.4K`,
  } as const;
});

/**
 * Both races are tabs of the same window, so they differ by chosen: 0 for the first and 1 for the
 * second.
 */
const events = (chosen: number): Window => ({
  title: ['活动', 'Events'],
  chosen,
  tabs: [
    [['最强指挥官', 'Best Commander'], 2, 'events'],
    [['新区备战', "Newcomers' Race"], 1, 'ranks'],
    [['世界首领', 'Night Dragon'], false, 'defeated'],
    [['天降宝箱', 'Sky Chests'], true, 'chestGold'],
  ],
});

const race = {
  文本_主题: { count: ['合成建筑', 'Merge buildings'] },
  文本_主题2: { score: '3,400 (12)' },
  文本_倒计时: '09:58:12',
  排名奖励详情: { title: ['今日排行榜：第12名', "Today's reward: Place 12"], list: prizes },
  组件_宣传背景: { image0: 'backdrops/hall' },
  list: steps,
} as const;

const kinds: Window = { title: ['排行榜', 'Ranks'], tabs: [[['本期战备', 'Now']], [['往期战备', 'Earlier']]] };

/** The races that have a theme each day. */
export default {
  'ui://commander/组件_活动_最强指挥官': (page, fill) => {
    inWindow(page, fill, events(0));
    fill(page, race);
  },
  'ui://commander/组件_最强指挥官_任务': steps[0]!,
  'ui://commander/组件_最强指挥官_积分提示': (view, fill) => {
    fill(view, { 组件_弹窗: { title: ['合成建筑：3400', 'Merge buildings: 3400'] } });
    // Looked up after fill, so the size read next belongs to the filled box. The view ends up as
    // wide as the box and 16 higher.
    const box = view.getChild('组件_弹窗')!;
    view.setSize(box.width, box.height + 16);
  },
  'ui://commander/组件_最强指挥官_排行榜': {
    list: ranks.map((rank) => ({ 组件_排行榜项: rank, rewardList: prizes })),
    组件_排行榜_当前玩家: ranks[3]!,
  },
  'ui://commander/组件_最强指挥官_排行榜_行': { 组件_排行榜项: ranks[0]!, rewardList: prizes },
  'ui://commander/组件_最强指挥官_名次': ranks[0]!,
  'ui://newServerFight/组件_新区备战_名次': ranks[0]!,
  'ui://newServerFight/组件_活动_新区备战': (page, fill) => {
    inWindow(page, fill, events(1));
    fill(page, { ...race, 文本_开始时间: '2026/12-18 00:00:00', 文本_结束时间: '2026/12-25 00:00:00' });
  },
  'ui://newServerFight/组件_新区备战_任务': steps[1]!,
  'ui://newServerFight/组件_新区备战_排行榜分页_当日': (page, fill) => {
    inWindow(page, fill, kinds);
    fill(page, { list: ranks, 文本_时间: '09:58:12', 按钮_今日排行榜: { 选中: '是' }, 组件_排行榜_当前玩家: ranks[3]! });
  },
  'ui://newServerFight/组件_新区备战_排行榜分页_历史': (page, fill) => {
    inWindow(page, fill, { ...kinds, chosen: 1 });
    // The date heading is an item of the same list, which shifts the ranks by one: list index 1
    // holds place 1.
    fill(page, { list: [{ 时间: '是', 文本_时间: '12/24 00:00:00' }, ...ranks], 按钮_历史竞赛: { 选中: '是' } });
  },
  'ui://newServerFight/组件_新区备战_历史_行': ranks[0]!,
} satisfies Samples;
