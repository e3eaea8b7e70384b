/*
 * Fills a virtual list with the goods of a pack: initVirtualList takes the row renderer and
 * returns a function that takes the goods.
 */
import { Game } from '../../script/Game';
import type { Goods, GoodsList } from '../../script/ref/rows/goods';
import type { List } from '../../uikit';

/** What is in a pack, with names. */
export function showContents(list: List<'ui://common/组件_礼物'>, goods: GoodsList): void {
  list.initVirtualList(list, (_index, row, { number, refId }: Goods) => {
    row.tm('组件_通用_物品').updateByRefId(refId, number);
    row.tm('文本_名字').fill({ name: Game.RefMgr.RefGoods.getRef(refId)?.name ?? '' });
  })(goods);
}
