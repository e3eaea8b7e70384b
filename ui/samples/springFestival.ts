/*
 * Sample data for the Spring Festival event: its pages, tasks, level rewards and gift packs. The
 * page functions first fill their view and then set it in a shared window, on the tab they belong
 * to. Times, goods and packs are constants used by several pages, and the exchange page takes its
 * list from the exchanges samples.
 */
import { cell, inWindow } from '.';
import type { SampleAt, Samples, Window } from '.';
import { exchanges } from './exchanges';

/**
 * Pages choose a tab by position, and some share one: the energy packs use the crackers tab, 2,
 * while the exchange, the gifts and the tasks all use the last, 4. scene is the same for each
 * page.
 */
const window = (chosen: number): Window => ({
  title: ['春节', 'Spring Festival'],
  tabs: [
    [['驱逐年兽', 'The Nian'], false, 'luckyLion'],
    [['春联大作战', 'Couplets'], 1, 'goods/writingBrush'],
    [['爆竹礼包', 'Crackers'], false, 'goods/crackerString'],
    [['烟花礼包', 'Fireworks'], false, 'goods/fireworkDrum'],
    [['新春好礼', 'Gifts'], 2, 'gift'],
  ],
  chosen,
  scene: 'ui://activitySpringFestival/组件_除夕夜',
});

const time = { 文本_开始时间: '2027-02-06 00:00:00', 文本_结束时间: '2027-02-12 23:59:59' };
/**
 * Names are bound by position, so the cells must keep the order of the names on the left. Swapping
 * two cells would compile and quietly show the wrong goods.
 */
const [crackers, token, paper, ink, brush, diamonds] = [
  cell('goods/crackerString', 3, 5),
  cell('goods/fireworkToken', 4, 8),
  cell('goods/redPaper', 3),
  cell('goods/inkStone', 3),
  cell('goods/writingBrush', 3),
  cell('diamond', 5, 20),
];
const dayOf = (day: number) => [`第${day}天福利`, `Gifts of day ${day}`] as const;
/**
 * Day 1 is collected and days 2 and 3 are not; day 4 leaves 状态 out to show a day without one.
 */
const days: SampleAt<'ui://common/组件_通用_登录奖励'>[] = [
  { 组件_任务描述: dayOf(1), list: [crackers, diamonds], 状态: '已领取' },
  { 组件_任务描述: dayOf(2), list: [crackers], 状态: '未领取' },
  { 组件_任务描述: dayOf(3), list: [token], 状态: '未领取' },
  { 组件_任务描述: dayOf(4), list: [crackers] },
];
/**
 * Typed by its own row view, since it serves as that view's sample and also inside the task page.
 */
const task: SampleAt<'ui://activitySpringFestival/组件_春节_任务'> = {
  文本_登入: ['赶走邪气：击败野怪10次', 'Chase off bad luck: beat 10 monsters'],
  文本_条件: '4/10',
  文本_数量: 30,
};
const level: SampleAt<'ui://activitySpringFestival/组件_春节_积分奖励'> = {
  文本_描述: ['第3级奖励', 'Level 3'],
  文本_数量: 50,
  list: [crackers, token],
  领取状态: '领取',
};

/**
 * Shared by the cracker and energy pages, which therefore show the same countdown and pack.
 */
const packs = {
  文本_倒计时: '71:47:20',
  list: [{ 文本_标题: ['一串爆竹', 'A String of Crackers'], list: [crackers, diamonds], 按钮_确定: ['￥6', '$0.99'] }],
} as const;

export default {
  'ui://activitySpringFestival/组件_除夕夜': {},
  'ui://activitySpringFestival/组件_春节_驱逐年兽'(page, fill) {
    fill(page, { ...time, 组件_通用_资源: { icon: 'goods/crackerString' }, 文本_数量: 'X24' });
    inWindow(page, fill, window(0));
  },
  'ui://activitySpringFestival/组件_春节_春联大作战'(page, fill) {
    fill(page, {
      ...time,
      组件_通用_物品0: paper,
      组件_通用_物品1: ink,
      组件_通用_物品2: brush,
      文本_名字0: ['红纸', 'Red Paper'],
      文本_名字1: ['墨砚', 'Ink Stone'],
      文本_名字2: ['毛笔', 'Writing Brush'],
      红点: '有',
    });
    inWindow(page, fill, window(1));
  },
  'ui://activitySpringFestival/组件_春节_爆竹礼包'(page, fill) {
    fill(page, packs);
    inWindow(page, fill, window(2));
  },
  'ui://activitySpringFestival/组件_春节_体力礼包'(page, fill) {
    // Has no tab of its own, so it stands on the crackers tab.
    fill(page, packs);
    inWindow(page, fill, window(2));
  },
  'ui://activitySpringFestival/组件_春节_烟花礼包'(page, fill) {
    fill(page, {
      文本_倒计时: '71:47:20',
      icon: 'castle',
      文本_皮肤: ['年兽巢', 'Nian Lair'],
      按钮_购买1: { title: ['购买1个', 'Buy 1'], 文本_需要数量: ['￥6', '$0.99'] },
      文本_必得: ['必然获得：5-10个烟花令牌', 'Always: 5-10 firework tokens'],
      列表_必得: [token],
      list: [crackers, diamonds],
    });
    inWindow(page, fill, window(3));
  },
  'ui://activitySpringFestival/组件_春节_限时兑换'(page, fill) {
    // The list comes from another sample module, so changes to exchanges show here too.
    fill(page, { 文本_倒计时: '71:47:20', list: exchanges });
    inWindow(page, fill, window(4));
  },
  'ui://activitySpringFestival/组件_春节_新春好礼'(page, fill) {
    fill(page, { ...time, list: days });
    inWindow(page, fill, window(4));
  },
  'ui://activitySpringFestival/组件_春节_春节任务'(page, fill) {
    // The second task is a copy of the first with 领取状态 added, so one list shows a task both before
    // and after collecting.
    fill(page, { ...time, list: [task, { ...task, 领取状态: '已领取' }], list2: [level], 文本_春节积分: 60 });
    inWindow(page, fill, window(4));
  },
  'ui://activitySpringFestival/组件_春节_任务': task,
  'ui://activitySpringFestival/组件_春节_积分奖励': level,
  'ui://activitySpringFestival/组件_春节_购买等级': {
    文本_描述2: { level: 5 },
    按钮_购买1: ['￥6', '$0.99'],
    按钮_购买2: ['￥30', '$4.99'],
  },
} satisfies Samples;
