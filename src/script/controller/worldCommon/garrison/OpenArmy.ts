import { List } from '../../../../uikit';
import type { Component } from '../../../../uikit';
import { Game } from '../../../Game';

/** Kinds of soldiers from which on they take two lines. */
const TWO_LINES = 5;

/** The one army of a list whose soldiers are shown. */
export class OpenArmy {
  private row: Component | undefined;

  /** A second tap closes it. */
  toggle(row: Component, kinds: number): void {
    const isOpen = row === this.row;
    this.close();
    if (isOpen) return;
    this.row = row;
    Game.CtrlMgr.CtrlMusic.playSound('suofangkuangzhankai');
    row.tmc('显示兵种')!.selectedPage = '是';
    row.tmc('容器')!.selectedIndex = kinds >= TWO_LINES ? 2 : 1;
    const list = row.parent;
    // The last ones would unfold below the edge
    if (list instanceof List) list.scrollToView(list.childIndexToItemIndex(list.getChildIndex(row)), true);
  }

  close(): void {
    if (!this.row) return;
    Game.CtrlMgr.CtrlMusic.playSound('suofangkuangguanbi');
    this.reset(this.row);
  }

  /** For a row that is filled: it may have shown another army. */
  reset(row: Component): void {
    if (row === this.row) this.row = undefined;
    row.tmc('显示兵种')!.selectedPage = '否';
    row.tmc('容器')!.selectedIndex = 0;
  }
}
