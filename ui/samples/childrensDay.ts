/*
 * Supplies samples for the Children's Day event. Each of the three page functions fills its own
 * fields first and then calls inWindow with the shared window description, passing the index of
 * its tab. The scene named in that description has an entry of its own with empty content.
 */
import { cell, inWindow } from '.';
import type { SampleAt, Samples, Window } from '.';

/**
 * Builds a new description per call, as chosen is the part that differs. The values 0, 1 and 2
 * follow the order of the tabs, so moving a tab means renumbering the calls. Inside this module
 * the name hides the browser's global window.
 */
const window = (chosen: number): Window => ({
  title: ['儿童节', "Children's Day"],
  tabs: [
    [['欢乐福利', 'Gifts'], 2, 'gift'],
    [['轻松任务', 'Tasks'], 1, 'tasks'],
    [['童趣礼包', 'Packs'], false, 'goods/toyChest'],
  ],
  chosen,
  scene: 'ui://activityChildrensDay/组件_风筝草地',
});

const time = { 文本_开始时间: '2027-06-01 00:00:00', 文本_结束时间: '2027-06-07 23:59:59' };
const [map, diamonds, rations] = [cell('treasureMap', 4, 1), cell('diamond', 5, 40), cell('energy', 3, 2)];
const days: SampleAt<'ui://common/组件_通用_登录奖励'>[] = [
  { 组件_任务描述: ['第2天福利', 'Gifts of day 2'], list: [rations], 状态: '未领取' },
  { 组件_任务描述: ['第3天福利', 'Gifts of day 3'], list: [diamonds] },
];

export default {
  'ui://activityChildrensDay/组件_风筝草地': {},
  'ui://activityChildrensDay/组件_儿童节_欢乐福利'(page, fill) {
    fill(page, { ...time, list: days });
    inWindow(page, fill, window(0));
  },
  'ui://activityChildrensDay/组件_儿童节_轻松任务'(page, fill) {
    // Both rows share this text and prize. The one at 20/20 adds 领取状态, while the one at 4/20
    // leaves it out.
    const task = { 文本_登入: ['搭积木：合成建筑20次', 'Building blocks: merge buildings 20 times'], list: [diamonds] } as const;
    fill(page, {
      ...time,
      list: [
        { ...task, 文本_条件: '20/20', 领取状态: '领取' },
        { ...task, 文本_条件: '4/20' },
      ],
    });
    inWindow(page, fill, window(1));
  },
  'ui://activityChildrensDay/组件_儿童节_童趣礼包'(page, fill) {
    fill(page, {
      文本_倒计时: '71:47:20',
      按钮_购买1: { title: ['购买1个', 'Buy 1'], 文本_需要数量: ['￥6', '$0.99'] },
      按钮_购买2: { title: ['购买6个', 'Buy 6'], 文本_需要数量: ['￥30', '$4.99'] },
      按钮_购买3: false,
      文本_必得: ['必然获得：1个藏宝图', 'Always: 1 Treasure Map'],
      列表_必得: [map],
      list: [diamonds, rations],
      组件_通用_物品02: map,
      列表藏宝图: [diamonds],
    });
    inWindow(page, fill, window(2));
  },
  'ui://activityChildrensDay/组件_遗落秘境_详情': { 组件_展台: { 组件_通用_建筑_世界: { icon: 'castle' } } },
} satisfies Samples;
