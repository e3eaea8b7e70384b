/*
 * Shows the shared things as cells and marks the one last tapped. The choice is kept as an index
 * rather than on a cell: a tap stores it and refreshes the list, and drawing the cells sets their
 * marks from it. The list has to be set up before the tab is entered.
 */
import { GameTabUsePool } from '../../src/framework/gsm/GameTabUsePool';
import type { ShowRows, ViewAt } from '../../src/uikit';
import { things } from './sample';
import type { Thing } from './sample';
import { showThing } from './showThings';

/** As many cells in a line as fit, one of them chosen. */
export class TabBag extends GameTabUsePool {
  static override readonly __cname: string = 'TabBag';
  private chosen = 0;
  private showCells!: ShowRows<Thing>;

  getPoolUrl() {
    return 'ui://bag/组件_背包_列表' as const;
  }

  init(): void {
    const { com } = this;
    this.showCells = com.tm('列表_道具').initVirtualList(this, this.showCell, this.choose);
  }

  override enter(): void {
    this.showCells(things);
  }

  private showCell(index: number, cell: ViewAt<'ui://bag/组件_背包_道具'>, thing: Thing): void {
    showThing(cell.tm('组件_通用_物品'), thing);
    cell.tmc('选择框').isOn = index === this.chosen;
  }

  private choose(_cell: unknown, index: number): void {
    this.chosen = index;
    this.com.tm('列表_道具').refreshVirtualList();
  }
}
