import { FW } from '../../../framework/FW';
import { Clip, Component } from '../../../uikit';
import type { UIObject } from '../../../uikit';
import { Game } from '../../Game';

/** Something out of a package in a face: one thing at a time, the one that was asked for last, however late it arrives. */
export class FacePart {
  /** The address and the object that it shows. */
  url: string | undefined;
  object: UIObject | undefined;
  private requests = 0;

  constructor(
    private readonly parent: Component,
    private readonly order = 0,
  ) {}

  /** At once if the package is there. `shown` places the object and starts it. */
  show(address: string, shown?: (object: UIObject) => void): void {
    this.leave();
    const { PackageMgr } = FW;
    if (PackageMgr.isPackageLoadedByUrl(address)) return this.take(address, shown);
    const request = this.requests;
    void PackageMgr.addUIPackage(PackageMgr.getPackageNameByUrl(address) ?? '').then(() => {
      if (request === this.requests) this.take(address, shown);
    });
  }

  leave(): void {
    this.requests++;
    if (this.object && !this.object.destroyed) FW.PackageMgr.returnToPool2(this.object);
    this.object = this.url = undefined;
  }

  private take(address: string, shown?: (object: UIObject) => void): void {
    const object: UIObject | undefined = FW.PackageMgr.getOrCreateObject2(address);
    if (!object) return;
    this.object = object;
    this.url = address;
    object.sortingOrder = this.order;
    placeInMiddle(object);
    this.parent.addChild(object);
    shown?.(object);
  }
}

/** With its middle where its face is. */
export function placeInMiddle(object: UIObject, x = 0, y = 0): void {
  object.setPivot(0.5, 0.5, true);
  object.setXY(x, y);
}

/** Where its package says that it lies in such a place. False if that says nothing. */
export function placeAsDesigned(object: UIObject, key: string): boolean {
  const known = `place ${key}`;
  let place = object.getUserData<ReturnType<typeof Game.CtrlMgr.CtrlCommon.getUIPackageCfg> | null>(known);
  if (place === undefined) object.setUserData(known, (place = Game.CtrlMgr.CtrlCommon.getUIPackageCfg(object, key) ?? null));
  if (!place) return false;
  object.setPivot(place.pivotX, place.pivotY, place.pivotAsAnchor);
  object.setXY(place.x, place.y);
  object.setScale(place.scaleX, place.scaleY);
  return true;
}

/** The moving pictures of what a face shows: itself, or its children "ani_1", "ani_2" and so on. */
export function clipsOf(object: UIObject): Clip[] {
  if (object instanceof Clip) return [object];
  const clips: Clip[] = [];
  if (!(object instanceof Component)) return clips;
  for (let clip = object.getChild('ani_1'); clip instanceof Clip; clip = object.getChild(`ani_${clips.length + 1}`))
    clips.push(clip);
  return clips;
}
