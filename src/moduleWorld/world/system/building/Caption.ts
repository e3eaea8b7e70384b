import { PackageMgr } from '../../../../framework/packages/PackageMgr';
import type { WorldItem } from '../../../../script/controller/worldCommon/WorldItem';
import type { Component } from '../../../../uikit';
import { labelOf } from './label/labels';

/** The map is seen from near as a rule. */
const SCALE = 0.8;

/** What is written below a thing. */
export class Caption {
  private view: Component | undefined;

  constructor(
    private readonly home: Component,
    private readonly redraw: () => void,
  ) {}

  show(item: WorldItem, x: number, y: number): void {
    const label = labelOf(item);
    const about = label?.about(item);
    if (!label || about === undefined) return this.remove();
    if (this.view?.resourceURL2 !== label.address) {
      this.remove();
      this.view = PackageMgr.instance.getOrCreateCom2(label.address);
      if (!this.view) return;
      this.home.addChild(this.view);
      this.view.setXY(x, y);
      this.view.setScale(SCALE);
    }
    label.fill(this.view, about, item, this.redraw);
  }

  remove(): void {
    this.view?.stopLoop();
    if (this.view) PackageMgr.instance.returnToPool2(this.view);
    this.view = undefined;
  }
}
