import type { CmdGoods } from '../../../../netProto/messages';
import type { ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import type { Goods } from '../../../ref/rows/goods';
import { sortBy } from '../../../utils/sortBy';

type Cell = ViewAt<'ui://common/组件_通用_物品'>;

/** Goods that the server has given, or as tables have them. */
export type Received = Goods & Partial<Pick<CmdGoods, 'numberStr'>>;

/** Amounts beyond a number come as text. */
export function showReceived(cell: Cell, { refId, number, numberStr }: Received): void {
  cell.updateByRefId(refId, numberStr || number);
}

/** In place: what is best comes last. */
export function sortReceived(goods: readonly Received[]): void {
  sortBy(goods as Received[], ({ refId }) => [Game.RefMgr.RefItem.getData(refId, false)?.quality ?? 0]);
}
