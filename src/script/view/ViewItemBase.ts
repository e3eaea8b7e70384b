import type { StageEvent } from '../../engine';
import { Component } from '../../uikit';
import { Game } from '../Game';
import type { Classes } from './ViewMgr';

declare module '../../uikit/views' {
  interface ViewClasses {
    'ui://common/组件_通用_透明物品': ViewItemBase;
  }
}

/** Base of cells that show goods, and tell about them when they are tapped. By itself it lies over what shows them. */
// oxlint-disable-next-line typescript/no-explicit-any
export class ViewItemBase<V = any> extends Component<V> {
  refId = 0;
  private isSilent = false;

  /** Leaves taps to what is around it, until it comes into another view. */
  set notShowTips(silent: boolean) {
    this.isSilent = silent;
  }

  override initByAddChild(): void {
    this.isSilent = false;
    this.setTipClick();
  }

  /** Has it tell about its goods again after it did something else. */
  setTipClick(): void {
    this.setClick(this, this.tapped);
  }

  updateByRefId(refId: number): void {
    this.refId = refId;
  }

  updateByCmdX({ refId }: { readonly refId: number }): void {
    this.updateByRefId(refId);
  }

  private tapped(event: StageEvent): void {
    if (!this.isSilent) this.onShowTips(event);
  }

  protected onShowTips(event: StageEvent): void {
    // Its goods may still be on their way
    if (!this.refId) return;
    event.stop();
    const { x, y } = this.localToGlobal();
    void Game.CtrlMgr.CtrlTip.showPanelItemInfo(this.refId, x, y);
  }
}

export const classes: Classes = { 'ui://common/组件_通用_透明物品': ViewItemBase };
