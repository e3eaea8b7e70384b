import { FW } from '../../../../framework/FW';
import type { Component } from '../../../../uikit';

/** A view out of the pool that lies on the map, one at a time. */
export class Pinned {
  private view: Component | undefined;

  constructor(private readonly home: Component) {}

  /** A view that is there already stays. None comes before its package has loaded. */
  show(address: string, x: number, y: number, scale = 1): Component | undefined {
    if (this.view?.resourceURL2 === address) return this.view;
    this.remove();
    if (!FW.PackageMgr.isPackageLoadedByUrl(address)) return undefined;
    this.view = FW.PackageMgr.getOrCreateCom2(address);
    if (!this.view) return undefined;
    // The card of a fort hides the names of all, and one that goes meanwhile takes that into the pool
    this.view.visible = true;
    this.view.setXY(x, y);
    this.view.setScale(scale);
    return this.home.addChild(this.view);
  }

  remove(): void {
    if (!this.view) return;
    // Those that count down are loops
    this.view.stopLoop();
    FW.PackageMgr.returnToPool2(this.view);
    this.view = undefined;
  }
}
