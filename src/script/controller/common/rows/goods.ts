import type { Component, Loader } from '../../../../uikit';
import { Game } from '../../../Game';
import type { ViewGoodsItem } from '../../../view/goods/ViewGoodsItem';
import type { Received } from '../../tip/rewards/Received';
import { listOf, write } from './children';

/** Goods in lists and on buttons. */
export const goodsRows = {
  /** The item is a goods cell, or has one. */
  renderGoodsItem(_index: number, item: Component, { refId, number, numberStr }: Received): void {
    const cell = (item.tm('组件_通用_物品') ?? item) as ViewGoodsItem;
    cell.updateByRefId(refId, number || numberStr || undefined);
  },

  loadListItemReward(item: Component, rewards: readonly Received[]): void {
    showRewards(item, 'list', rewards);
  },

  loadBtnGoods(button: Component, refId: number, text: string | number = ''): void {
    button.icon = Game.RefMgr.RefGoods.getRef(refId)?.icon ?? '';
    write(button, '文本_需要数量', text);
  },

  loadBtnFragment(button: Component, refId: number, text: string | number = ''): void {
    goodsRows.loadBtnFragmentIcon(button, refId);
    write(button, '文本_需要数量', text);
  },

  /** Fills the goods cell that a button has in place of a picture. */
  loadBtnFragmentIcon(button: Component, refId: number): void {
    const cell = (button.tm('icon') as Loader | undefined)?.component as ViewGoodsItem | undefined;
    cell?.updateByRefId(refId);
  },
};

export function showRewards(item: Component, list: string, rewards: readonly Received[]): void {
  listOf(item, list)?.initVirtualList(goodsRows, goodsRows.renderGoodsItem)(rewards);
}
