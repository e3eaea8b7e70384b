import { BaseImpl } from '../../../../../framework/base/BaseImpl';
import { FW } from '../../../../../framework/FW';
import { Component } from '../../../../../uikit';

/** Something that moves on the ground. Its view is there only while the player can see it. */
export class MapAnimation extends BaseImpl {
  static override readonly __cname: string = 'MapAnimation';

  readonly com = new Component();
  private view: Component | undefined;
  private visible = false;
  private isLoading = false;
  /** Its pictures take memory for nothing. */
  private isLeft = false;

  /** `keeps` its view while it is hidden. */
  constructor(
    private readonly url: string,
    private readonly keeps: boolean,
  ) {
    super();
    this.com.touchable = false;
  }

  updateVisible(visible: boolean): void {
    if (visible === this.visible) return;
    this.visible = visible;
    if (!visible) this.hide(this.keeps);
    else if (this.view) this.view.visible = true;
    else void this.load();
  }

  override destroy(): void {
    super.destroy();
    this.visible = false;
    this.hide(false);
    this.free();
    this.com.dispose();
  }

  /** Gives up its pictures if nobody sees it. */
  free(): void {
    if (this.isLeft && !this.visible) FW.PackageMgr.clearTextureResByUrl(this.url);
    this.isLeft = false;
  }

  private async load(): Promise<void> {
    if (this.isLoading) return;
    this.isLoading = true;
    this.view = await FW.PackageMgr.getOrCreateCom(this.url);
    this.isLoading = false;
    if (!this.visible || this.destroyed) this.hide(false);
    else if (this.view) {
      this.com.addChild(this.view).visible = true;
      this.view.getTransition('t0')?.play();
    }
  }

  private hide(keeps: boolean): void {
    const { view } = this;
    if (!view) return;
    if (keeps) view.visible = false;
    else {
      this.view = undefined;
      FW.PackageMgr.returnToPool2(view);
    }
    this.isLeft = true;
  }
}
