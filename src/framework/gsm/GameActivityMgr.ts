import type { Component } from '../../uikit';
import { BaseImpl } from '../base/BaseImpl';
import type { TaskQueue } from '../task/TaskQueue';
import { closeLayer, openLayer } from './layer';

/** Puts its activities into a layer of the screen, one after the other. */
export abstract class GameActivityMgr extends BaseImpl {
  static override readonly __cname: string = 'GameActivityMgr';

  static readonly sortingOrderScene = 11;
  static readonly sortingOrderUI = 12;
  static readonly sortingOrderPanel = 13;

  readonly gcomponent: Component;
  /** Shared by all managers, so that views come and go one at a time. The facade sets it. */
  taskQueue!: TaskQueue;

  constructor(sortingOrder: number) {
    super();
    this.gcomponent = openLayer(this.className, sortingOrder);
  }

  override destroy(): void {
    closeLayer(this.gcomponent);
    super.destroy();
  }

  setMgrVisible(visible: boolean): void {
    this.gcomponent.visible = visible;
  }
}
