import { only } from '../../framework/base/only';
import { Game } from '../Game';
import { dayMark, NO_DAY } from '../utils/serverCalendar';
import { ModelImpl } from './ModelImpl';

/** Day on which the player didn't want to be warned any more. */
const UNWARNED = '_taxCenter_';

/** Whether dwellings give the player all that they could. */
export class ModelTaxCenter extends ModelImpl {
  static override readonly __cname: string = 'ModelTaxCenter';

  static get instance(): ModelTaxCenter {
    return only(ModelTaxCenter);
  }

  /** So many dwellings work. */
  get validHouseBuild(): number {
    return Game.RefMgr.RefGameConfig.setting('validHouseBuild') ?? 0;
  }

  checkHourceNum(): boolean {
    return Game.ModelMgr.ModelBaseBuilding.getBuildCountByKey('minju') >= this.validHouseBuild;
  }

  /** As many as can work are at the player's level. */
  checkHourceLevel(): boolean {
    const { ModelBaseBuilding, ModelPlayer } = Game.ModelMgr;
    const playerLevel = ModelPlayer.getCmdPlayer()?.level ?? 0;
    const high = ModelBaseBuilding.getTlCmdBaseBuildingByKey('minju').filter(({ level }) => level >= playerLevel);
    return high.length >= this.validHouseBuild;
  }

  /** Today the player isn't warned any more that he gets less than he could. */
  get isClosePanelTaxCenterTip(): boolean {
    return Game.ModelMgr.ModelLocalGameCache.getLocalGameCache(UNWARNED) === dayMark();
  }
  set isClosePanelTaxCenterTip(closed: boolean) {
    void Game.ModelMgr.ModelLocalGameCache.saveLocalGameCache(UNWARNED, closed ? dayMark() : NO_DAY);
  }
}

export const model = ModelTaxCenter;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelTaxCenter: ModelTaxCenter;
  }
}
