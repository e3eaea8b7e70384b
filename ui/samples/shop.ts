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

const price = (title: number) => ({ title, 组件_通用_资源: { icon: 'diamond' } }) as const;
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

export default {
  'ui://shop1/组件_商店_道具'(page, fill) {
    inWindow(page, fill, shop(2));
    fill(page, { list: wares });
  },
  'ui://shop1/组件_商品': wares[0],
  'ui://shopVipShop/组件_商店_VIP': { list: wares },
  'ui://shopVipShop/组件_商品': wares[2],
  'ui://shopCaptain/组件_商店_军团商城': { list: wares },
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
} satisfies Samples;
