import type { MainCity } from '../MainCity';
import type { enumCreateBuildType } from '../system/createBuilding/enumCreateBuildType';

/** The ways to place something new. */
export class Creation {
  constructor(protected readonly city: MainCity) {}

  /** An entry of the list was tapped. True asks the caller to open the menu. */
  async logicForCreateBuildByMenu(
    _refId: number,
    _level: number,
    _type: enumCreateBuildType,
    _itemId?: number,
  ): Promise<boolean> {
    return false;
  }
  /** Opens the menu; soldiers of an item are placed at once. */
  async showCreateBuildingMenu(_refId: number, _level: number, _type?: enumCreateBuildType, _itemId?: number): Promise<boolean> {
    return false;
  }
  async useSoldierItem(_refId: number, _itemId: number, _count = 1): Promise<boolean | undefined> {
    return undefined;
  }
  async removePanelBuildingBuild(): Promise<void> {}
}
