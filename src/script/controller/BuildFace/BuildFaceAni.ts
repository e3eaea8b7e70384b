/*
 * Draws a building of the base, with a second part for what lies below it, and keeps such faces in
 * a pool. `init` only notes what is wanted; `play` clears both parts and shows one of three looks.
 * The address of a picture comes from the tables, or from `ownView` where the package it names
 * isn't there. Damage and present use a view of their own, which may hold the building's picture
 * inside.
 */
import { FW } from '../../../framework/FW';
import { Component, Loader } from '../../../uikit';
import type { UIObject } from '../../../uikit';
import { Game } from '../../Game';
import { ModelPoolCache } from '../../model/ModelPoolCache';
import { Face, PoolCacheFace } from '../faces/Face';
import { FacePart } from '../faces/FacePart';
import { ownView } from './ownViews';

const DAMAGED = 'ui://zc_build_damage/com';
const DAMAGED_RELIC = 'ui://zc_build_effect_baozang/com_baozang';
const PRESENT = 'ui://zc_build_effect_shidailihe04/com_shidaishengjilihe04';
/** Of a building that stands on a base. */
const SCALE_ON_BASE = 0.9;

/**
 * What a face is asked for in the pool, in the order in which `init` takes it.
 */
type Wanted = [refId: number, level?: number, isDamage?: boolean, isPresent?: boolean];

/** A building: as it is, damaged, or inside the present that a new era brings. */
export class BuildFaceAni extends Face {
  static override readonly __cname: string = 'BuildFaceAni';

  level = 1;
  isDamage = false;
  isPresent = false;
  /** Holds all that is seen. It may be moved inside the container. */
  readonly playObj = new Component();
  private readonly face = new FacePart(this.playObj, 1);
  private readonly bottom = new FacePart(this.playObj);

  constructor() {
    super();
    this.container.addChild(this.playObj);
  }

  /** The building's look by its type and level, or by the era. */
  static getAniObjUrl(refId: number, level = 1): string | undefined {
    const { RefBaseBuildingLevel, RefBaseBuildingType } = Game.RefMgr;
    const { faceUrl: ofEras = [], key = '' } = RefBaseBuildingType.getData(refId, false) ?? {};
    const { era } = Game.ModelMgr.ModelPlayer;
    // A picture of the level itself goes first. Otherwise the era picks one, held within the list:
    // of five pictures, era 7 gets the fifth and era 0 the first. An empty list gives none.
    const url =
      RefBaseBuildingLevel.getData({ id: refId, level }, false)?.faceUrl || ofEras[Math.min(Math.max(era, 1), ofEras.length) - 1];
    // If there is no view of its own either, the address from the table is kept.
    return FW.PackageMgr.getUIPackageProxyByUrl(url) ? url : (ownView(key, level, era) ?? url);
  }

  /** What lies below it, if anything does. */
  static getAniBottomObjUrl(refId: number, level = 1): string | undefined {
    const { RefBaseBuildingLevel, RefBaseBuildingBottom } = Game.RefMgr;
    const type = RefBaseBuildingLevel.getData({ id: refId, level }, false)?.bottomType;
    return type ? RefBaseBuildingBottom.getData(type)?.faceUrl : undefined;
  }

  /**
   * Tells only of the building; the base below may still be loading.
   */
  get isLoading(): boolean {
    return this.face.isLoading;
  }

  /** The view that it shows, if it isn't a still picture. */
  get playFaceObj(): Component | undefined {
    return this.face.object instanceof Component ? this.face.object : undefined;
  }

  init(...[refId, level = 1, isDamage = false, isPresent = false]: Wanted): void {
    this.begin(refId);
    this.level = level;
    this.isDamage = isDamage;
    this.isPresent = isPresent;
    // A former user of the face may have moved it.
    this.playObj.setXY(0, 0);
  }

  /**
   * Damage goes before the present when both are set. `hasBottom` matters only for the plain look.
   */
  play(hasBottom = true): void {
    this.clear();
    if (this.isDamage) this.showDamaged();
    else if (this.isPresent) this.showPresent();
    else this.showBuilding(hasBottom);
  }

  /**
   * Stops the present's `t0` and plays `t1`. Without a view that has `t1` nothing happens, and
   * `opened` isn't called either.
   */
  playGetPresentAni(opened?: () => unknown): void {
    const opening = this.playFaceObj?.getTransition('t1' as never);
    if (!opening) return;
    this.playFaceObj!.getTransition('t0' as never)?.stop();
    opening.play(opened);
  }

  protected override clear(): void {
    this.face.leave();
    this.bottom.leave();
  }

  private showBuilding(hasBottom: boolean): void {
    const { refId, level } = this;
    const url = BuildFaceAni.getAniObjUrl(refId, level);
    const bottom = BuildFaceAni.getAniBottomObjUrl(refId, level);
    // The scale depends on whether the building has a base, even if `hasBottom` keeps that base
    // from being shown.
    if (url) this.face.show(url, (building) => building.setScale(bottom ? SCALE_ON_BASE : 1));
    if (bottom && hasBottom) this.bottom.show(bottom);
  }

  private showDamaged(): void {
    // A type without a row counts as an ordinary building.
    const isRelic = Game.RefMgr.RefBaseBuildingType.get(this.refId, false)?.isBaozang();
    this.showAround(isRelic ? DAMAGED_RELIC : DAMAGED);
  }

  private showPresent(): void {
    this.showAround(Game.ModelMgr.ModelPlayer.eraAt()?.presentIcon || PRESENT);
  }

  /** A view that may hold the building itself in its "loader". */
  private showAround(url: string): void {
    const building = BuildFaceAni.getAniObjUrl(this.refId, this.level);
    // Views without a loader of that name stay as they are.
    const fill = (view: UIObject): void => {
      const inside = view instanceof Component && view.getChild('loader');
      if (inside instanceof Loader) inside.url = building ?? '';
    };
    this.face.show(url, fill, building);
  }
}

export class PoolCacheBuildFaceAni extends PoolCacheFace<BuildFaceAni, Wanted> {
  static override readonly __cname: string = 'PoolCacheBuildFaceAni';

  protected override onCreate(): BuildFaceAni {
    return new BuildFaceAni();
  }
}

// Runs when the module loads, which makes the pool's class known to `ModelPoolCache`.
ModelPoolCache.poolClasses.push(PoolCacheBuildFaceAni);
