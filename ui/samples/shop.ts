/*
 * Sample data for the shops: items, offers, diamonds, cards, the fund and limited sales. Pages
 * that live in the main shop window first call inWindow with their tab and then fill their own
 * contents; the other entries are plain data. The same wares and the same chosen item appear in
 * several views, so an edit to one of them reaches all of those.
 */
import { cell, inWindow } from '.';
import type { Samples, Window } from '.';

/** The shop's window, with a tab on show. */
const shop = (chosen: number): Window => ({
  title: ['商店', 'Shop'],
  chosen,
  tabs: [
    [['周卡', 'Week Card'], true, 'monthlyCard'],
    [['钻石', 'Diamonds'], false, 'diamond'],
    [['道具', 'Items'], false, 'bag'],
    [['限时', 'Limited'], false, 'time'],
    [['基金', 'Fund'], 3, 'growth'],
  ],
});

/**
 * Four variations of an offer: with a red dot, with a countdown, with a counted dot, and with
 * neither.
 */
const offers = [
  { icon: 'experience', title: ['等级礼包', 'Level Gift'], 红点: '是' },
  { icon: 'chestGold', title: ['每日礼包', 'Daily Pack'], 显示倒计时: '是', 文本_倒计时: '08:06:57' },
  { icon: 'medal', title: ['累计充值', 'Thank You'], 红点: '是', 组件_红点: { title: 3 } },
  { icon: 'resourceBox', title: ['特惠礼包', 'Special Offers'] },
] as const;

const price = (title: number) => ({ title, 组件_通用_资源: { icon: 'diamond' } }) as const;
/**
 * Each ware shows a different mix of limit, discount, VIP level and price. Other entries pick
 * wares by position: 0 as the plain item, 2 for the discount, 3 for the VIP level. Add new ones at
 * the end to keep those samples as they are.
 */
const wares = [
  {
    文本_名字: ['金币', 'Gold'],
    组件_通用_物品: cell('gold', 2, '1.2M'),
    次数限制: '是',
    文本_次数: { count: 10 },
    组件_价格: price(60),
  },
  { 文本_名字: ['训练加速60分钟', 'Drill Whistle, 1 h'], 组件_通用_物品: cell('speedUpTrain', 3), 组件_价格: price(60) },
  {
    文本_名字: ['迁城令', 'Moving Scroll'],
    组件_通用_物品: cell('scrollTeleport', 4),
    次数限制: '是',
    文本_次数: { count: 5 },
    折扣: '是',
    文本_折扣: '-10%',
    组件_价格: price(900),
  },
  {
    文本_名字: ['高级招募券', 'Golden Ticket'],
    组件_通用_物品: cell('ticketGold', 5, 10),
    次数限制: '是',
    文本_次数: { count: 5 },
    VIP限制: '是',
    文本_VIP等级: { lv: 3 },
  },
] as const;

/**
 * Three cards come first, then three diamond packs made from their counts. diamonds[3] is
 * therefore the pack of 60, the sample of a single pack; another card in front would turn it into
 * a card.
 */
const diamonds = [
  { 组件_卡: { 状态: '激活', 文本_名字: ['周卡', 'Week Card'], icon: 'monthlyCard' } },
  { 组件_卡: { 文本_名字: ['月卡', 'Month Card'], icon: 'calendar' } },
  { 组件_卡: { 状态: '进度', 文本_名字: ['永久至尊卡', 'Royal Card'], icon: 'vip', 组件_进度: 64, 文本_进度: '64%' } },
  ...[60, 300, 680].map(
    (count) =>
      ({
        类型: '钻石',
        组件_钻石: {
          icon: 'diamond',
          组件_钻石: count,
          赠送: '是',
          组件_赠送: { count },
          双倍: '是',
          按钮_购买: ['￥6', '$0.99'],
        },
      }) as const,
  ),
] as const;

const effects = [
  { 文本_名字: ['行军队列', 'Armies at once'], 文本_数值: '+1' },
  { 文本_名字: ['每日金币购买次数', 'Gold packs a day'], 文本_数值: '+5' },
] as const;

/**
 * One step for each state: reached, not yet reached, and collected.
 */
const steps = [
  { 文本_等级: { level: 5 }, 文本_钻石: 100, 状态: '已到等级' },
  { 文本_等级: { level: 8 }, 文本_钻石: 150, 状态: '未到等级' },
  { 文本_等级: { level: 3 }, 文本_钻石: 50, 状态: '已领取' },
] as const;

/**
 * A filled slot, spread where a slot needs one more setting, such as 选中 or 不可用.
 */
const chosen = { 状态: '物品', 组件_通用_物品: cell('speedUpTrain', 3, 1) } as const;

/**
 * Thirty days with the fifth as today. Math.sign(i - 4) + 1 turns the position into 0, 1 or 2: i =
 * 3 gives '已过', i = 4 gives '今天' and i = 5 gives '以后'. The shown number is i + 1, so cardDays[4]
 * is today and reads 5.
 */
const cardDays = Array.from({ length: 30 }, (_, i) => {
  return { 日期: (['已过', '今天', '以后'] as const)[Math.sign(i - 4) + 1]!, 文本_日期: i + 1 };
});

export default {
  'ui://shop1/组件_商店_道具'(page, fill) {
    // shop counts its tabs from 0, so 2 is the items tab.
    inWindow(page, fill, shop(2));
    fill(page, { list: wares });
  },
  'ui://shop1/组件_商品': wares[0],
  'ui://shopVipShop/组件_商店_VIP': { list: wares },
  'ui://shopVipShop/组件_商品': wares[2],
  'ui://shopCaptain/组件_商店_军团商城': { 文本_战功: 340, list: wares },
  'ui://shopCaptain/组件_商品': { ...wares[3], 文本_VIP等级: { lv: ['少校', 'Major'] } },
  'ui://common/组件_通用_购买': {
    组件_通用_物品: cell('chestIron', 4, 100),
    文本_名字: ['蓝图: 300', 'Blueprint: 300'],
    文本_单价: { count: 280 },
    文本_总价: { count: 840 },
    组件_数量选择: { 滑动条: 3, 文本_数量: 3 },
    按钮_确定: { 文本_需要数量: 840, 组件_通用_资源: { icon: 'diamond' } },
    消耗钻石: '是',
    组件_通用_资源: { icon: 'diamond' },
    文本_剩余钻石: 1840,
  },
  'ui://shopLimitTimeShop/组件_商店_限时购买': {
    状态: '开启',
    刷新: '钻石',
    文本_时间: '01:24:10',
    文本_剩余次数: 3,
    文本_次数: '/4',
    按钮_钻石: { 文本_需要数量: 20 },
    list: wares,
  },
  'ui://shopLimitTimeShop/组件_商品': wares[2],
  'ui://shopOffers/组件_商店_优惠'(page, fill) {
    // Puts the offers tab in front and keeps the first four of the usual tabs, which drops the
    // fund and leaves five in all. chosen stays 0 from shop(0), and after the shift that position
    // is the offers tab instead of the week card.
    inWindow(page, fill, { ...shop(0), tabs: [[['优惠', 'Offers'], true, 'hot'], ...shop(0).tabs.slice(0, 4)] });
    fill(page, { list: offers });
  },
  'ui://shopOffers/组件_优惠': offers[0],
  'ui://shop/组件_商店_钻石商城'(page, fill) {
    inWindow(page, fill, shop(1));
    fill(page, { list: diamonds });
  },
  'ui://shop/组件_商品': diamonds[3],
  'ui://shopWeekCard/组件_商店_周卡'(page, fill) {
    // Position 0 is the week card here, since the usual tabs are used unchanged.
    inWindow(page, fill, shop(0));
    fill(page, {
      状态: '可领取',
      list_首日: [cell('diamond', 5, 120)],
      list_每日: [cell('diamond', 5, 60)],
      文本_总数: 480,
      倒计时_文本: 6,
      按钮_领取: { 文本_需要数量: 120, 组件_通用_资源: { icon: 'diamond' } },
    });
  },
  'ui://payCard/组件_商店_月卡': {
    list_每日: [cell('diamond', 5, 100), cell('chestGold', 4, 1)],
    list_效果: effects,
    list_日期: cardDays,
    按钮_购买: ['￥30', '$4.99'],
    组件_通用_物品: { icon: 'gift' },
  },
  'ui://payCard/组件_效果': effects[0],
  'ui://payCard/组件_日期': cardDays[4],
  'ui://shopFund/组件_商店_成长基金'(page, fill) {
    // The fund is the last of the five tabs, at position 4.
    inWindow(page, fill, shop(4));
    fill(page, { 文本_钻石: 5150, 是否购买: '否', 按钮_购买: ['￥68', '$9.99'], list: steps });
  },
  'ui://shopFund/组件_等级': steps[0],
  'ui://shopRechargeWeekCard/组件_商城_定制周卡': {
    按钮_购买: ['￥68', '$9.99'],
    组件_物品1: chosen,
    组件_物品4: { 状态: '锁' },
    组件_物品5: { 状态: '锁' },
    组件_物品_选择1: { ...chosen, 选中: '是' },
    组件_物品_选择2: chosen,
    组件_物品_选择3: chosen,
    组件_物品_选择4: chosen,
    组件_物品_选择5: chosen,
    组件_物品_选择6: chosen,
    组件_物品_附加选择1_1: { ...chosen, 不可用: '是' },
    组件_物品_附加选择1_2: { ...chosen, 不可用: '是' },
    组件_物品_附加选择1_3: { ...chosen, 不可用: '是' },
    组件_物品_附加选择2_1: { ...chosen, 不可用: '是' },
    组件_物品_附加选择2_2: { ...chosen, 不可用: '是' },
    组件_物品_附加选择2_3: { ...chosen, 不可用: '是' },
  },
  'ui://shopRechargeWeekCard/组件_选择': chosen,
} satisfies Samples;
