/*
 * Draws things into item cells, with the picture addresses made from quality and icon name.
 */
import { BigNumberUtil } from '../../src/framework/utils/BigNumberUtil';
import type { List, ViewAt } from '../../src/uikit';
import type { Thing } from './sample';

export function showThing(cell: ViewAt<'ui://common/组件_通用_物品'>, { icon, quality, amount }: Thing): void {
  cell.tm('装载器_背景').url = `res/public/skins/cell.${quality}.png`;
  cell.tm('icon').url = `res/public/icons/${icon}.png`;
  cell.tmc('显示数量').selectedPage = '是';
  cell.tm('组件_数量', '文本_数量').text = BigNumberUtil.shotNumber(amount);
}

/** Fills a short list, all of whose cells are built. */
export function showThings(list: List<'ui://common/组件_通用_物品'>, things: readonly Thing[]): void {
  // Set before the count, so that rows made for numItems find it. It reads the caller's array at
  // each call, not a copy.
  list.itemRenderer = (index, cell) => showThing(cell, things[index]!);
  list.numItems = things.length;
}
