/*
 * Builds three shops for wares from one page block and one card block; they differ in the words
 * around {lv}.
 */
import { pill, wareCard, wareShop } from './blocks';

export const packages = {
  shop1: { 组件_商店_道具: wareShop('ui://shop1/组件_商品'), 组件_商品: wareCard('{lv}') },
  shopVipShop: { 组件_商店_VIP: wareShop('ui://shopVipShop/组件_商品'), 组件_商品: wareCard('VIP{lv}可购买') },
  shopCaptain: {
    组件_商店_军团商城: wareShop('ui://shopCaptain/组件_商品', [pill('文本_战功', 'ranks', { self: 'end' })]),
    组件_商品: wareCard('{lv}'),
  },
};
