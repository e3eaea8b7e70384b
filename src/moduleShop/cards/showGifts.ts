/*
 * Fills a list with goods, one cell each, by calling the function that initVirtualList returns
 * right away.
 */
import type { Goods, GoodsList } from '../../script/ref/rows/goods';
import type { List } from '../../uikit';

export function showGifts(list: List<'ui://common/组件_通用_物品'>, goods: GoodsList): void {
  list.initVirtualList(list, (_index, cell, { number, refId }: Goods) => cell.updateByRefId(refId, number))(goods);
}
