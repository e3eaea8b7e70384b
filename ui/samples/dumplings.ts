import { cell, inWindow } from '.';
import type { SampleAt, Samples, Window } from '.';
import { exchanges } from './exchanges';

/**
 * The frame is the same for the pages below except for chosen, which counts tabs from 0, so
 * window(2) goes with Stamina. Reordering tabs means changing the numbers passed in.
 */
const window = (chosen: number): Window => ({
  title: ['端午节', 'Dragon Boat Festival'],
  tabs: [
    [['端午福利', 'Gifts'], true, 'gift'],
    [['粽情一夏', 'Kitchen'], true, 'goods/riceDumpling'],
    [['体力礼包', 'Stamina'], false, 'energy'],
    [['端午礼包', 'Packs'], false, 'goods/bambooSteamer'],
    [['端午兑换', 'Exchange'], false, 'swap'],
  ],
  chosen,
  scene: 'ui://activityDuanwu/组件_江边',
});

/**
 * Names are matched to cells by position, so a cell inserted in the middle shifts the names after
 * it.
 */
const [rice, leaf, dates, diamonds] = [
  cell('goods/stickyRice', 3, 4),
  cell('goods/reedLeaf', 3, 4),
  cell('goods/redDates', 3, 2),
  cell('diamond', 5, 60),
];
const time = { 文本_开始时间: '2027-06-07 00:00:00', 文本_结束时间: '2027-06-13 23:59:59' };
/**
 * The const assertion keeps a pair instead of a loose string array: dayOf(2) gives '第2天福利' and
 * 'Gifts of day 2'.
 */
const dayOf = (day: number) => [`第${day}天福利`, `Gifts of day ${day}`] as const;
const days: SampleAt<'ui://common/组件_通用_登录奖励'>[] = [
  { 组件_任务描述: dayOf(2), list: [rice, dates], 状态: '未领取' },
  { 组件_任务描述: dayOf(3), list: [leaf] },
  { 组件_任务描述: dayOf(1), list: [rice, leaf], 状态: '已领取' },
];

const material: SampleAt<'ui://activityDuanwu/组件_端午节_材料'> = {
  组件_通用_物品: cell('goods/stickyRice', 3),
  文本_数量1: 14,
  文本_数量2: '/2',
};
/**
 * Nothing compares the numbers: 0 against '/1' is marked 足够 '否' by hand.
 */
const short = { 组件_通用_物品: cell('goods/redDates', 3), 文本_数量1: 0, 文本_数量2: '/1', 足够: '否' } as const;
/**
 * The second ingredient overrides the cell and '/1' after the spread, but keeps the 14 of
 * material.
 */
const recipe: SampleAt<'ui://activityDuanwu/组件_端午节_粽子'> = {
  组件_通用_物品: cell('goods/riceDumpling', 4),
  文本_登入: ['白米粽', 'Rice Dumpling'],
  list: [material, { ...material, 组件_通用_物品: cell('goods/reedLeaf', 3), 文本_数量2: '/1' }],
};

const deal: SampleAt<'ui://activityDuanwu/组件_端午节_特惠'> = {
  icon: 'goods/reedLeaf',
  文本_名字: ['一篓粽叶', 'Basket of Leaves'],
};

export default {
  'ui://activityDuanwu/组件_江边': {},
  'ui://activityDuanwu/组件_端午节_材料': material,
  'ui://activityDuanwu/组件_端午节_粽子': recipe,
  'ui://activityDuanwu/组件_端午节_特惠': deal,
  'ui://activityDuanwu/组件_端午节_制作粽子': {
    list: [
      recipe,
      {
        组件_通用_物品: cell('goods/dateDumpling', 5),
        文本_登入: ['红枣粽', 'Date Dumpling'],
        list: [material, material, short],
        按钮_确定: { 变灰: '是' },
      },
    ],
  },
  'ui://activityDuanwu/组件_端午节_福利'(page, fill) {
    fill(page, { ...time, list: days });
    inWindow(page, fill, window(0));
  },
  'ui://activityDuanwu/组件_端午节_粽情一夏'(page, fill) {
    fill(page, { ...time, 红点: '是' });
    inWindow(page, fill, window(1));
  },
  'ui://activityDuanwu/组件_端午节_体力礼包'(page, fill) {
    fill(page, {
      文本_倒计时: '71:47:20',
      list: [{ 文本_标题: ['桨手早餐', "Rower's Breakfast"], list: [cell('food', 3, 4), diamonds], 按钮_确定: ['￥6', '$0.99'] }],
    });
    inWindow(page, fill, window(2));
  },
  'ui://activityDuanwu/组件_端午节_礼包'(page, fill) {
    fill(page, {
      文本_倒计时: '71:47:20',
      icon: 'castle',
      文本_皮肤: ['龙舟水宫', 'River Palace'],
      按钮_购买1: { title: ['购买1个', 'Buy 1'], 文本_需要数量: ['￥6', '$0.99'] },
      文本_必得: ['必然获得：3-10个龙舟水宫碎片', 'Always: 3-10 River Palace fragments'],
      列表_必得: [diamonds],
      list: [rice, diamonds],
    });
    inWindow(page, fill, window(3));
  },
  'ui://activityDuanwu/组件_端午节_兑换'(page, fill) {
    fill(page, { 文本_倒计时: '71:47:20', list: exchanges });
    inWindow(page, fill, window(4));
  },
  'ui://activityDuanwu/组件_端午节_夏日特惠'(page, fill) {
    fill(page, {
      文本_倒计时: '07:47:20',
      list2: [{ ...deal, 选中: '是' }, deal, { ...deal, 售罄: '是' }],
      文本_名字: ['一篓粽叶', 'Basket of Leaves'],
      list: [leaf, rice, diamonds],
      文本_限购: ['限购1/1次', 'Left today: 1/1'],
      按钮_购买: ['￥6', '$0.99'],
    });
    // This page has no tab of its own among the five and shares number 3 with the packs page.
    inWindow(page, fill, window(3));
  },
} satisfies Samples;
