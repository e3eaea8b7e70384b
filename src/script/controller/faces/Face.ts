import { BaseImpl } from '../../../framework/base/BaseImpl';
import { PoolCache } from '../../../framework/pool/PoolCache';
import { Component } from '../../../uikit';

/** The picture of one thing, lent by a pool. Whoever takes it puts its container somewhere and has it play. */
export abstract class Face extends BaseImpl {
  static override readonly __cname: string = 'Face';

  readonly container = new Component();
  refId = 0;
  /** From its return until it is taken again. */
  isToPool = false;

  updateXY(x: number, y: number): void {
    this.container.setXY(x, y);
  }

  setVisible(visible: boolean): void {
    this.container.visible = visible;
  }

  isVisible(): boolean {
    return this.container.visible;
  }

  returnToPool(): void {
    this.clear();
    this.isToPool = true;
    this.container.removeFromParent();
  }

  override destroy(): void {
    this.clear();
    this.container.dispose();
    super.destroy();
  }

  /** Gives back what it shows, and forgets what is still loading. */
  protected abstract clear(): void;

  protected begin(refId: number): void {
    this.refId = refId;
    this.isToPool = false;
    this.updateXY(0, 0);
    this.setVisible(true);
  }
}

interface Lent<A extends unknown[]> extends Face {
  init(...what: A): void;
}

/** `A` is what a face is taken with. */
export abstract class PoolCacheFace<F extends Lent<A>, A extends unknown[]> extends PoolCache<F, A> {
  static override readonly __cname: string = 'PoolCacheFace';

  protected override onGet(face: F, ...what: A): void {
    face.init(...what);
  }

  protected override onRemove(face: F): void {
    face.returnToPool();
  }
}
