/*
 * Passes the tutorial's wishes on to the systems of the city, and holds no state of its own. Each
 * call asks anew for the city and then for the system concerned, so a missing city, or a system
 * that is switched off, ends the call quietly with undefined, false or nothing.
 */
import type { UIObject } from '../../../uikit';
import { Game } from '../../Game';
import type { MainCity } from './MainCity';
import type { SystemMainCityBuilding } from './system/building/SystemMainCityBuilding';

interface Kind {
  readonly refId: number;
  readonly level: number;
}

/**
 * What the tutorial asks of the city. While the player is elsewhere nothing happens, and what is told to be false the tutorial
 * tries again.
 */
export class CityGuide {
  /**
   * Looked up at each use and not kept, because the city can be destroyed and made again between
   * two steps of the tutorial.
   */
  private get city(): MainCity | undefined {
    return Game.onMainCity ? Game.CtrlMgr.CtrlMainCity.mainCity : undefined;
  }

  // ---- Parts of the city at which it points ----

  getGuideComCreateMenu(guide: { readonly btnName: string }): UIObject | undefined {
    return this.city?.createBuilding?.getGuideCom(guide);
  }

  getMassTouchGuildCom(guide: { readonly massType: number }): UIObject | undefined {
    return this.city?.baseMass?.getGuideCom(guide);
  }

  getBuildingTopHandleBtn(refId: number, level: number): UIObject | undefined {
    return this.city?.building?.getBuildingTopHandleBtn(refId, level);
  }

  /**
   * Tells whether the menu exists at this moment, so it has to be asked again after the menu opens
   * or closes.
   */
  get isShowCreateBuildingMenu(): boolean {
    return !!this.city?.createBuilding?.comCreateBuildingMenu;
  }

  // ---- Buildings and soldiers ----

  switchToDefault(): void {
    this.city?.switchToDefault();
  }

  guideSelectBuild(kind: Kind): void {
    this.city?.scroll?.guideSelectBuild(kind);
  }

  /**
   * False also stands for "no city" or "no scroll system", so a caller can't tell these from a
   * refusal.
   */
  guideSelectSoldier(id: number, isLongPress = false): boolean {
    return this.city?.scroll?.guideSelectSoldier(id, isLongPress) ?? false;
  }

  setGuideBuild(guide: Parameters<SystemMainCityBuilding['setGuideBuild']>[0]): void {
    this.city?.building?.setGuideBuild(guide);
  }

  // ---- Plots ----

  async guideFightMass({ massId }: { readonly massId: number }): Promise<void> {
    // Without a city this resolves at once, so its end doesn't prove that a fight took place.
    await this.city?.baseMass?.guideFightMass(massId);
  }

  showGuideMass(massId: number, autoRemove = true): void {
    this.city?.baseMass?.showFinger(massId, autoRemove);
  }

  showGuideTouch(massId: number, isBattle?: boolean): boolean {
    return this.city?.baseMass?.showGuideTouch(massId, isBattle) ?? false;
  }
}
