import { FW } from '../../framework/FW';
import type { Component } from '../../uikit';

/** A view from the pool that stands in another one. Its package may have to be loaded: the one that was asked for last stays. */
export class Guest {
  private view: Component | undefined;
  private requests = 0;

  /** The one before stays until this one is there. */
  async show(address: string, host: Component): Promise<void> {
    const request = ++this.requests;
    const view: Component | undefined = await FW.PackageMgr.getOrCreateCom(address);
    if (request === this.requests && !host.destroyed) {
      this.leave();
      this.view = view;
      if (view) host.addChild(view);
    } else if (view) FW.PackageMgr.returnToPool2(view);
  }

  leave(): void {
    this.requests++;
    if (this.view) FW.PackageMgr.returnToPool2(this.view);
    this.view = undefined;
  }
}
