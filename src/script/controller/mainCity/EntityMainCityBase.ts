import { EntityMap } from '../../base/ecs/EntityMap';
import type { MainCity } from './MainCity';

export enum MainCityEntityType {
  /** A plot of land. */
  mass,
  building,
  soldier,
  grid,
  npc,
}

/** A thing in the city. */
export class EntityMainCityBase extends EntityMap {
  static override readonly __cname: string = 'EntityMainCityBase';

  declare readonly ecs: MainCity;

  getEntityType(): MainCityEntityType | undefined {
    return undefined;
  }
}
