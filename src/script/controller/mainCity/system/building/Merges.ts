import type { SystemMainCityBuilding } from './SystemMainCityBuilding';

/** Two equal things become one of the next level. */
export class Merges {
  constructor(protected readonly system: SystemMainCityBuilding) {}

  /** The dragged entity onto a building of that kind and id. */
  async composeBuilding(_entityId: string, _refId: number, _id: number): Promise<boolean> {
    return false;
  }
  /** A tap on what is being merged ends the animation at once. False if there was none to end. */
  checkComposeBreak(_entityId: string): boolean {
    return false;
  }
  /** The merge of this id rises its level. */
  isComposing(_id: number): boolean {
    return false;
  }
  /** The highest level of the kind that the player has had. */
  getMaxLevel(_refId: number): number {
    return 0;
  }
  /** Presents a level that is reached for the first time. */
  async showNewGetPanel(_refId: number, _level: number, _highest: number, _isSoldier: boolean): Promise<void> {}
}
