/*
 * Fills a shared goods cell from reference data, leaving pictures empty for an unknown id.
 */
import type { CmdGoods } from '../../../netProto/messages';
import type { ViewAt } from '../../../uikit';
import { Game } from '../../Game';

type Shown = Pick<CmdGoods, 'refId'> & Partial<CmdGoods>;

/** Shows goods in their cell, with an amount if they have one. */
export function showGoods(cell: ViewAt<'ui://common/组件_通用_物品'>, { refId, number, numberStr }: Shown): void {
  const { RefGoods } = Game.RefMgr;
  const goods = RefGoods.getRef(refId);
  cell.tm('装载器_背景').url = RefGoods.getQualityIcon(goods?.quality) ?? '';
  cell.tm('icon').url = goods?.icon ?? '';
  // Only a missing amount hides the label; 0 still shows. A non-empty `numberStr` takes precedence
  // over `number` in the text.
  cell.tmc('显示数量').selectedPage = number === undefined ? '否' : '是';
  cell.tm('组件_数量', '文本_数量').text = numberStr || (number ?? '');
}
