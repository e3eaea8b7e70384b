import type { StageEvent } from '../../engine';
import { Component } from '../../uikit';
import { later } from '../later';

/** Base of cells that show goods, and tell about them when they are tapped. */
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
    this.setClick(this, this.onShowTips);
  }

  updateByRefId(refId: number): void {
    this.refId = refId;
  }

  updateByCmdX({ refId }: { readonly refId: number }): void {
    this.updateByRefId(refId);
  }

  protected onShowTips(event: StageEvent): void {
    if (this.isSilent) return;
    event.stop();
    const { x, y } = this.localToGlobal();
    later.tip.showPanelItemInfo(this.refId, x, y);
  }
}
