/*
 * Supplies contents for the gem mine: its main view, the crafting list and the exchange request.
 */
import { cell } from '.';
import type { Samples } from '.';

/**
 * These cells carry plain counts for the goods lists. The costs in the crafting list use cells of
 * their own, because their amount is a text such as '24/3'.
 */
const iron = cell('iron', 2, 6);
const leather = cell('belt', 2, 2);
const crystal = cell('diamond', 4, 1);

export default {
  'ui://gemMine/组件_宝石矿场_主界面': {
    奖励: '有',
    组件_通用_建筑: { icon: 'mine' },
    文本_倒计时: '04:00:00',
    list: [iron, leather, cell('cape', 2, 2), crystal],
  },
  'ui://gemMine/组件_宝石矿场_打造列表': {
    交易中: '是',
    文本_描述: ['用铁锭交换天晶中', 'You offer an Iron Ingot for a Sky Crystal'],
    list: [
      { 选中: '是', 组件_通用_物品: leather, 列表_消耗物品: [{ 组件_通用_物品: cell('iron', 2, '24/3') }] },
      {
        组件_通用_物品: crystal,
        列表_消耗物品: [{ 组件_通用_物品: cell('iron', 2, '24/5') }, { 组件_通用_物品: cell('belt', 2, '3/5') }],
      },
    ],
  },
  'ui://gemMine/组件_宝石矿场_请求交换': {
    物品_提供: { 选中: '是', 物品: '有', 组件_通用_物品: cell('iron', 2) },
    物品_需求: { 物品: '无' },
    list: [iron, leather, cell('cape', 2, 2), crystal],
  },
} satisfies Samples;
