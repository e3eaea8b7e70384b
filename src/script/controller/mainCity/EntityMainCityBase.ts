import { EntityApp } from '../../base/ecs/EntityApp';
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
export class EntityMainCityBase extends EntityApp {
  static override readonly __cname: string = 'EntityMainCityBase';

  declare readonly ecs: MainCity;
  declare readonly id: string;

  // oxlint-disable-next-line no-useless-constructor -- ids of the city are texts
  constructor(ecs: MainCity, id: string) {
    super(ecs, id);
  }

  getEntityType(): MainCityEntityType | undefined {
    return undefined;
  }

  /** Whether it lies on the screen. */
  isVisible(): boolean {
    return true;
  }

  /** Whether it takes the tap that hits it. */
  isCanClick(): boolean {
    return true;
  }

  isClickEntity(_stageX: number, _stageY: number): boolean {
    return false;
  }
}
