/*
 * Lends a single finger from the pool to whichever view asked last. `pointAt` takes it away from
 * the former place before it puts one into the new parent and plays its animation without end.
 */
import { BaseImpl } from '../../../framework/base/BaseImpl';
import { only } from '../../../framework/base/only';
import { FW } from '../../../framework/FW';
import type { Component, ViewAt } from '../../../uikit';

const FINGER = 'ui://common/组件_引导手指';

/** The one finger that points at something. */
export class GuideFinger extends BaseImpl {
  static override readonly __cname: string = 'GuideFinger';

  static get instance(): GuideFinger {
    return only(GuideFinger);
  }

  private finger: ViewAt<typeof FINGER> | undefined;

  /** What it points at. */
  get parent(): Component | undefined {
    // A finger that was destroyed, for instance together with its parent, points at nothing.
    return this.finger?.destroyed ? undefined : (this.finger?.parent ?? undefined);
  }

  /** In pixels of the parent. */
  pointAt(parent: Component, x: number, y: number, isFromAbove = false): void {
    this.remove();
    this.finger = FW.PackageMgr.getOrCreateCom2(FINGER);
    if (!this.finger) return;
    this.finger.setXY(x, y);
    this.finger.rotation = isFromAbove ? 180 : 0;
    parent.addChild(this.finger);
    this.finger.getTransition('t0').play(undefined, -1);
  }

  remove(): void {
    const { finger } = this;
    // Forgotten first, so that a destroyed finger is dropped as well; only a living one goes back
    // to the pool, with its animation stopped.
    this.finger = undefined;
    if (!finger || finger.destroyed) return;
    finger.getTransition('t0').stop();
    FW.PackageMgr.returnToPool2(finger);
  }
}
