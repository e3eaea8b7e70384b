import { tween } from '../../../engine';
import { FW } from '../../../framework/FW';
import { Clip, Component } from '../../../uikit';
import type { UIObject } from '../../../uikit';
import { Game } from '../../Game';

/** Milliseconds in which comes into sight what had to be loaded. */
const FADE_IN = 200;

/** Something out of a package in a face: one thing at a time, the one that was asked for last, however late it arrives. */
export class FacePart {
  /** The address and the object that it shows. */
  url: string | undefined;
  object: UIObject | undefined;
  isLoading = false;
  private requests = 0;

  constructor(
    private readonly parent: Component,
    private readonly order = 0,
  ) {}

  /** At once if the packages are there. `shown` places the object and starts it, `inside` is what it puts there. */
  show(address: string, shown?: (object: UIObject) => void, inside = address): void {
    this.leave();
    const { PackageMgr } = FW;
    const missing = [address, inside].filter((each) => !PackageMgr.isPackageLoadedByUrl(each));
    if (!missing.length) return this.take(address, shown);
    this.isLoading = true;
    const request = this.requests;
    const loads = missing.map((each) => PackageMgr.addUIPackage(PackageMgr.getPackageNameByUrl(each) ?? ''));
    void Promise.all(loads).then(() => {
      if (request !== this.requests) return;
      this.isLoading = false;
      this.take(address, shown);
      if (!this.object) return;
      this.object.alpha = 0;
      tween(this.object, { alpha: 1 }, FADE_IN);
    });
  }

  leave(): void {
    this.requests++;
    this.isLoading = false;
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
