import { FW } from '../../../../../framework/FW';
import type { Component, ViewAt } from '../../../../../uikit';

const EFFECT = 'ui://effect_dianji/组件_特效_点击效果';

/** A tap on grass. */
export class TapEffect {
  private shown: ViewAt<typeof EFFECT> | undefined;

  show(parent: Component, stageX: number, stageY: number): void {
    this.remove();
    const com = FW.PackageMgr.getOrCreateCom2(EFFECT);
    if (!com) return;
    this.shown = com;
    com.setXY(stageX, stageY);
    parent.addChild(com);
    com.getTransition('t0')?.play(() => this.remove());
  }

  remove(): void {
    if (this.shown) FW.PackageMgr.returnToPool2(this.shown);
    this.shown = undefined;
  }
}
