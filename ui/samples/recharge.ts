/*
 * Sample data for the shop's hero and skin offers, the events that reward spending, and the first
 * purchase window. Goals, bonuses and gifts are built once as constants, then used both inside a
 * full view and alone as the sample of a single row. Changing a constant therefore changes several
 * views at once. Prices and most labels are pairs of Chinese and English words.
 */
import { cell } from '.';
import type { Samples } from '.';

/**
 * Passes everything after the name straight to cell, and takes its parameter types from there, so
 * the two signatures can't drift apart. For the chest, cell receives 'chestGold', 4 and 3.
 */
const gift = (name: readonly [string, string], ...look: Parameters<typeof cell>) =>
  ({ 组件_通用_物品: cell(...look), 文本_名字: { name } }) as const;

const diamonds = cell('diamond', 5, 200);
const contents = [
  gift(['赛雅拉', 'Saiyara'], 'heads/saiyara', 5, 1),
  gift(['金币箱', 'Gold Chest'], 'chestGold', 4, 3),
  gift(['蓝图', 'Blueprint'], 'research', 4, 30),
] as const;

/**
 * Covers three stages of a goal: reached and ready to collect, still short at 360 of 680, and
 * already collected. The unfinished one leaves 领取状态 out, and the collected one leaves 文本_条件 out.
 */
const goals = [
  { 文本_登入: ['累计充值300钻石', 'Purchases worth 300 diamonds'], 文本_条件: '300/300', 领取状态: '领取', list: [diamonds] },
  {
    文本_登入: ['累计充值680钻石', 'Purchases worth 680 diamonds'],
    文本_条件: '360/680',
    list: [cell('ticketGold', 5, 2), cell('speedUpTrain', 3, 5)],
  },
  { 文本_登入: ['累计充值60钻石', 'Purchases worth 60 diamonds'], 领取状态: '已领取', list: [cell('chestGold', 4, 1)] },
] as const;

/**
 * Here the progress is part of the title, with colour tags around the current amount: green once
 * it reaches the goal (300/300), red while it falls short (360/980). The colour is written by
 * hand, so it must be changed along with the numbers.
 */
const ever = [
  {
    icon: 'ticketGold',
    文本_标题: {
      title: [
        '累计充值300钻石 ([color=#2f7d43]300[/color]/300)',
        'Purchases worth 300 diamonds ([color=#2f7d43]300[/color]/300)',
      ],
    },
    领取状态: '领取',
    list: [diamonds],
  },
  {
    icon: 'castle',
    文本_标题: {
      title: [
        '累计充值980钻石 ([color=#b3343f]360[/color]/980)',
        'Purchases worth 980 diamonds ([color=#b3343f]360[/color]/980)',
      ],
    },
    list: [cell('ticketGold', 5, 2), cell('speedUpTrain', 3, 5)],
  },
] as const;

/**
 * Start and end are split into date and time of day. The daily event takes just 文本_时间2 and 文本_时间4,
 * the end, while the total event spreads all four.
 */
const time = { 文本_时间1: '2026-12-21', 文本_时间2: '2026-12-27', 文本_时间3: '00:00:00', 文本_时间4: '23:59:59' } as const;
const bonus = { title: ['全军生命', 'Life of all soldiers'], 文本_加成: '+3%' } as const;
/**
 * The count goes into the label alone; the price is given separately and isn't worked out from it.
 * boxes(6, ...) reads 'Buy 6' with whatever price is passed.
 */
const boxes = (count: number, price: readonly [string, string]) =>
  ({ title: [`购买${count}个`, `Buy ${count}`], 文本_需要数量: price }) as const;
/**
 * Two ways with different looks, one flagged by 月卡 and one by 类型. The single row sample shows the
 * second.
 */
const ways = [
  { title: 1, 月卡: '是', 文本_名称: ['购买月卡', 'Buy a Month Card'], 文本_描述: ['每张都计入。', 'Each one counts.'] },
  {
    title: 2,
    类型: '2',
    文本_名称: ['购买赛季令牌', 'Buy the Season Pass'],
    文本_描述: ['每个赛季都计入。', 'Each season counts.'],
  },
] as const;
const welcome = { 文本_类型: ['激活奖励', 'Welcome gift'], list: [cell('diamond', 5, 500), cell('ticketGold', 5, 10)] } as const;

/**
 * Gives both titles the same words, so the label reads alike whichever of them is on show. Day 1
 * adds 选择 to mark it as the chosen one.
 */
const day = (number: number) =>
  ({ title1: [`第${number}天`, `Day ${number}`], title2: [`第${number}天`, `Day ${number}`] }) as const;

export default {
  'ui://shopHeroShop/组件_商店_英雄': {
    显示倒计时: '是',
    文本_倒计时: '31:47:20',
    文本_标题: ['奥科鲁来投', 'Okoru Joins You'],
    组件_通用_物品: cell('goods/bookGold', 5),
    文本_技能: ['先到先打，打完就走，讨伐怪物的首选。', 'Strikes first and leaves early. Perfect against monsters.'],
    list: [diamonds, cell('fragmentHero', 5, 30), cell('book', 4, 5)],
    按钮_购买: ['￥6', '$0.99'],
  },
  'ui://shop/组件_商店_圣诞礼包': {
    icon: 'castle',
    文本_皮肤: ['玫瑰宫', 'Rose Palace'],
    文本_倒计时: '31:47:20',
    listOwn: [bonus],
    listUse: [bonus],
    列表_必得: [cell('castle', 5)],
    文本_必得: ['必然获得(3-10个)', 'Fragments: 3 to 10'],
    list: [cell('energy', 3), cell('research', 4), cell('speedUpTrain', 3), cell('ticketGold', 5), cell('chestGold', 5)],
    按钮_购买1: boxes(1, ['￥6', '$0.99']),
    按钮_购买2: boxes(6, ['￥30', '$4.99']),
    按钮_购买3: boxes(15, ['￥68', '$9.99']),
  },
  'ui://common/组件_通用_皮肤加成': bonus,
  'ui://shopConsume/组件_活动_消费': {
    文本_开始时间: '2026-12-21',
    文本_时间3: '00:00:00',
    文本_结束时间: '2026-12-27',
    文本_时间4: '23:59:59',
    list: goals,
  },
  'ui://shopConsume/组件_目标': goals[0],
  'ui://activity/组件_活动_每日累充': { 文本_时间2: time.文本_时间2, 文本_时间4: time.文本_时间4, list: goals },
  'ui://activity/组件_活动_累计充值': { ...time, list: goals },
  'ui://activity/组件_充值目标': goals[1],
  'ui://activityTotalRecharge/组件_活动_累充': { list: ever },
  'ui://activityTotalRecharge/组件_充值目标': ever[1],
  'ui://payFirst/组件_首充_主界面': {
    弹窗_分页1: {
      展示: '展示_英雄',
      icon: 'heads/saiyara',
      文本_总值: ['93元', '$15'],
      文本_立得: { count: 120 },
      按钮_天数1: { ...day(1), 选择: '是' },
      按钮_天数2: day(2),
      按钮_天数3: day(3),
      按钮_天数4: day(4),
      按钮_天数5: day(5),
      按钮_天数6: day(6),
      按钮_天数7: day(7),
      list_day: contents,
      付款: '价格',
      按钮_价格: ['￥6', '$0.99'],
    },
  },
  'ui://payFirst/组件_途径': ways[1],
  'ui://payFirst/组件_激活奖励': { ...welcome, 倍数: '是', 文本_倍数: ['x3倍', 'x3'] },
} satisfies Samples;
