import { Game } from '../../../Game';
import { ComMainCityBuilding } from '../com/ComMainCityBuilding';
import type { BuildingKind } from '../com/ComMainCityBuilding';
import { EntityMainCityBase } from '../EntityMainCityBase';

/** A building, a unit of soldiers or a decoration. */
export class EntityMainCityBuilding extends EntityMainCityBase {
  static override readonly __cname: string = 'EntityMainCityBuilding';

  static getBuildEntityFlag(refId: number): BuildingKind {
    const { RefGoods } = Game.RefMgr;
    if (RefGoods.isBuildDecorate(refId)) return 'decorate';
    return RefGoods.isBuildSoldier(refId) ? 'soldier' : 'build';
  }

  static getBuildEntityId(refId: number, id: number | bigint): string {
    return ComMainCityBuilding.getEntityId(id, EntityMainCityBuilding.getBuildEntityFlag(refId));
  }
}
