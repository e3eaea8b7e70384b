/*
 * Holds the exchange offers that several event pages list, and the entries for the exchange and
 * gift views themselves. The rows are exported, so the festival and New Year samples show the same
 * offers. Editing a row therefore changes pages in other files too.
 */
import { cell } from '.';
import type { SampleAt, Samples } from '.';

const compass = cell('goods/compass', 4);

/**
 * A row must fit both row views, because the same object serves as the entry for either.
 */
type Row = SampleAt<'ui://common/组件_通用_兑换'> & SampleAt<'ui://common/组件_通用_兑换卡'>;

/**
 * The rows cover four cases: available, too little to pay with (30 against '/100'), no limit on
 * times, and used up (0 of 3, button greyed). The state words are set by hand and must agree with
 * the numbers.
 */
export const exchanges: readonly Row[] = [
  {
    组件_物品_消耗: compass,
    组件_物品_奖励: cell('diamond', 5, 50),
    文本_名字: ['钻石', 'Diamonds'],
    文本_条件: { number: 3, count: 5 },
    文本_拥有数量: 30,
    文本_兑换数量: '/3',
  },
  {
    组件_物品_消耗: compass,
    组件_物品_奖励: cell('castle', 6, 1),
    文本_名字: ['棱堡', 'Bastion'],
    文本_条件: { number: 1, count: 1 },
    消耗: '不足',
    文本_拥有数量: 30,
    文本_兑换数量: '/100',
  },
  {
    组件_物品_消耗: compass,
    组件_物品_奖励: cell('research', 4, 6),
    文本_名字: ['研究图纸', 'Blueprint'],
    次数: '无限',
    文本_拥有数量: 30,
    文本_兑换数量: '/2',
  },
  {
    组件_物品_消耗: compass,
    组件_物品_奖励: cell('ticketGold', 5, 1),
    文本_名字: ['高级招募券', 'High Recruiting Ticket'],
    文本_条件: { number: 0, count: 3 },
    状态: '不可兑换',
    按钮_兑换: { 变灰: '是' },
    文本_拥有数量: 30,
    文本_兑换数量: '/6',
  },
];

const bonus = { title: ['全军攻击', 'Attack of all soldiers'], 文本_加成: '+3%' } as const;
const trunks = (count: number, price: readonly [string, string]) =>
  ({ title: [`购买${count}个`, `Buy ${count}`], 文本_需要数量: price }) as const;

/**
 * The batch view continues the first offer: three exchanges at 3 compasses for 50 diamonds cost 9
 * and yield 150.
 */
export default {
  'ui://common/组件_通用_兑换': exchanges[0]!,
  'ui://common/组件_通用_兑换卡': exchanges[0]!,
  'ui://common/组件_通用_批量兑换': {
    组件_通用_物品1: compass,
    文本_拥有数量: 30,
    文本_兑换数量: '/9',
    组件_通用_物品2: cell('diamond', 5, 150),
    文本_名字: ['钻石', 'Diamonds'],
    文本_兑换次数: ['剩余：3/5', 'Left: 3/5'],
    组件_数量选择: { 滑动条: 3, 文本_数量: 3 },
  },
  'ui://activityTypeExchange/组件_活动类型_兑换': { 文本_倒计时: '71:47:20', list: exchanges },
  'ui://activityUniversalExchange/组件_活动_通用兑换': { 文本_倒计时: '71:47:20', 按钮_获取兑换券: false, list: exchanges },
  'ui://activityMagicInn/组件_活动_魔法商店': { 文本_倒计时: '71:47:20', 按钮_获取兑换券: false, list: exchanges },
  'ui://activityTypeGift/组件_活动类型_礼包': {
    文本_倒计时: '71:47:20',
    icon: 'castle',
    文本_皮肤: ['棱堡', 'Bastion'],
    listOwn: [bonus],
    listUse: [bonus],
    列表_必得: [cell('goods/compass', 4, 5)],
    文本_必得: ['必然获得：5个星图罗盘', 'Always inside: Star Compass x5'],
    list: [cell('energy', 3), cell('research', 4), cell('ticketGold', 5, 1), cell('food', 3, 1)],
    按钮_购买1: trunks(1, ['￥6', '$0.99']),
    按钮_购买2: trunks(6, ['￥30', '$4.99']),
    按钮_购买3: trunks(15, ['￥68', '$9.99']),
  },
} satisfies Samples;
