/*
 * Supplies example contents for the VIP page and its gift packs. `goods` and `price` serve both,
 * while `pack` builds a complete pack from a level and a name, and the single pieces reuse the
 * first entry of each list.
 */
import { cell } from '.';
import type { Samples } from '.';

const privileges = [
  { 文本_描述: ['传说万能碎片便宜25%', 'Legendary Wild Fragments 25% off'], 是否新增: 'yes' },
  { 文本_描述: ['每天人气礼物', 'Popularity gifts a day'], 文本_数值: '+70' },
  { 文本_描述: ['免费创建联盟', 'Found a league for free'] },
  { 文本_描述: ['迁城令便宜10%', 'Moving Scrolls 10% off'] },
  { 文本_描述: ['高级招募券便宜15%', 'Golden Tickets 15% off'] },
] as const;

const price = (number: number) => ({ 文本_需要数量: number, 组件_通用_资源: { icon: 'diamond' } }) as const;
const goods = [cell('ticketGold', 5, 5), cell('fragmentHero', 5, 5), cell('chestGold', 4, 3)] as const;

/**
 * Wraps each of the shared goods and marks those at index 0 and 1 with the effect; the third gets
 * 无. The title is built from the level, but progress and prices are the same for every pack.
 */
const pack = (level: number, name: readonly [string, string]) =>
  ({
    文本_标题: [`VIP${level}专属礼包`, `VIP ${level} pack`],
    文本_名字: name,
    文本_进度: '(14500/20000)',
    文本_原价: 750,
    按钮_购买: price(250),
    充值: '显示',
    list: goods.map((each, i) => ({ 组件_通用_物品: each, 特效: i < 2 ? '有' : '无' }) as const),
  }) as const;

/**
 * The state is added after the spread, so one builder covers a pack without a state, one to pay
 * for and one already taken.
 */
const packs = [
  pack(5, ['队长行李箱', "Captain's Trunk"]),
  { ...pack(10, ['元帅宝箱', "Marshal's Chest"]), 状态: '充值' },
  { ...pack(1, ['见面礼', 'Welcome Basket']), 状态: '已领取' },
] as const;

/**
 * The bar is worked out by hand from the points: 2400 of 3280 is about 73 percent. `goods.map`
 * yields an array of unknown length, hence the `!` on the first item of a pack.
 */
export default {
  'ui://activityAVip/组件_活动_Vip': {
    显示支付: '是',
    文本_等级: { level: 5 },
    文本_下一级: { level: 6 },
    文本_积分: '2400/3280',
    进度条: 73,
    文本_特权: ['VIP5 专属特权', 'VIP5 privileges'],
    列表_特权: privileges,
    礼包: '是',
    文本_礼包标题: ['VIP5专属礼包', 'VIP 5 pack'],
    文本_礼包名: ['队长行李箱', "Captain's Trunk"],
    列表_礼包: goods,
    文本_原价: 750,
    按钮_购买: price(250),
  },
  'ui://activityAVip/组件_特权': privileges[0],
  'ui://activityAVipGift/组件_活动_Vip礼包': { list: packs },
  'ui://activityAVipGift/组件_礼包': packs[0],
  'ui://activityAVipGift/组件_物品': packs[0].list[0]!,
} satisfies Samples;
