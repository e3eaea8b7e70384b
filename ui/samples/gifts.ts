/*
 * Supplies contents for gift packs in the shop, on the main screen and in the player's views.
 * Goods, price, countdown and packs are defined once and shared by the entries, which take as many
 * goods as they need from the front of the list.
 */
import { cell } from '.';
import type { Samples } from '.';

/**
 * The arguments after the name are those of cell, by its own parameter types, so a change to cell
 * is checked here as well.
 */
const gift = (name: readonly [string, string], ...look: Parameters<typeof cell>) =>
  ({ 组件_通用_物品: cell(...look), 文本_名字: { name } }) as const;

/**
 * Order matters: goods.slice(0, 2) gives diamonds and tickets, and goods[1] is the single gift
 * entry.
 */
const goods = [
  gift(['钻石', 'Diamonds'], 'diamond', 5, 300),
  gift(['高级招募券', 'Golden Ticket'], 'ticketGold', 5, 10),
  gift(['练兵哨·1小时', 'Drill Whistle, 1 h'], 'speedUpTrain', 3, 5),
  gift(['蓝图', 'Blueprint'], 'research', 4, 100),
] as const;

/**
 * These views show hours, minutes and seconds in separate fields, unlike the packs, which take one
 * text.
 */
const ends = { 文本_倒计时_时: '01', 文本_倒计时_分: '47', 文本_倒计时_秒: '20' } as const;
const price = ['￥30', '$4.99'] as const;
const forAllies = { 组件_通用_物品: cell('diamond', 5, 15) } as const;

/**
 * The first pack can still be bought, at 1 of 3. The second has reached 3 of 3, so its button is
 * off and it has no price.
 */
const packs = [
  {
    icon: 'march',
    文本_名字: ['远征礼包', 'Marching Pack'],
    文本_描述: ['给要走远路的部队。', 'For armies with far to go.'],
    文本_倒计时: '07:12:09',
    折扣: '是',
    组件_折扣: { 文本_折扣: 50 },
    list: goods.slice(0, 4),
    联盟礼物: '有',
    组件_宝箱: forAllies,
    文本_限购: { count: 1, max: 3 },
    按钮_购买: price,
  },
  {
    icon: 'city',
    文本_名字: ['花园礼包', 'Garden Pack'],
    文本_描述: ['让城市又美又强。', 'Make the city pretty, and stronger.'],
    文本_倒计时: '07:12:09',
    list: goods.slice(0, 2),
    文本_限购: { count: 3, max: 3 },
    购买按钮: '否',
  },
] as const;

/**
 * The gift page repeats the two packs to get four rows. The recommended view hides the button and
 * limit of the pack inside it, and sets its own beside it.
 */
export default {
  'ui://common/组件_礼物': goods[1],
  'ui://rechargeLevel/组件_限时等级礼包': {
    ...ends,
    icon: 'halves/merchant',
    文本_标题: ['20级礼包', 'Level 20 Bundle'],
    list: goods,
    按钮_购买: { 文本_原价: ['￥128', '$19.99'], 文本_现价: price },
  },
  'ui://shopSpacialGift/组件_商店_通用特殊礼包': {
    ...ends,
    icon4: 'halves/smith',
    iconTitle: 'infantry',
    文本_标题: ['陆军部件包', 'Infantry Kit'],
    list: goods,
    按钮_购买: price,
  },
  'ui://main/组件_主UI_英雄礼包': {
    组件_英雄半身像: { 加载器_英雄头像: 'halves/okoru' },
    文本_标题: ['奥科鲁来投', 'Okoru Joins You'],
    显示倒计时: '是',
    文本_倒计时: '05:12:09',
    list: goods.slice(0, 2),
    按钮_购买: price,
  },
  'ui://player/组件_角色_皮肤礼包': {
    icon2: 'halves/host',
    文本_标题: ['粉墙金门，一次备齐', 'All that it takes for pink walls'],
    icon: 'city',
    list: goods.slice(0, 1),
    按钮_购买: ['￥128', '$19.99'],
  },
  'ui://specialGift/组件_特惠礼包': {
    组件_物资补给: { 组件_通用_物品: cell('diamond', 5, 20), 可领取: '是', 按钮_领取: ['点击领取', 'Claim'] },
    list: [...packs, ...packs],
  },
  'ui://specialGift/组件_礼包': packs[0],
  'ui://specialGift/组件_限时特卖': { 多行: '是', list: packs },
  'ui://specialGift/组件_推荐礼包': {
    组件_礼包: { ...packs[0], 购买按钮: '隐藏', 显示限购: '否' },
    文本_限购: { count: 2 },
    按钮_购买: price,
  },
  'ui://shopRecommend/组件_商店_每日': {
    ...ends,
    icon4: 'halves/merchant',
    折扣: '是',
    文本_标题: ['只要2折', 'For 20% of the price'],
    list: goods.slice(0, 3),
    联盟礼物: '是',
    组件_通用_物品: forAllies,
    按钮_购买: price,
  },
} satisfies Samples;
