import type { Component } from '../../../../../uikit';
import { SystemMainCityBase } from '../../SystemMainCityBase';
import type { enumCreateBuildType } from './enumCreateBuildType';

/** The menu with which new things are placed. */
export class SystemCreateBuilding extends SystemMainCityBase {
  static override readonly __cname: string = 'SystemCreateBuilding';

  comCreateBuildingMenu: Component | undefined;
  /** A finger drags the menu. */
  isTouchInMenu = false;

  createBuildingMenu(
    _refId: number,
    _level: number,
    _gx: number,
    _gy: number,
    _type: enumCreateBuildType,
    _itemId?: number,
  ): void {}
  removeCreateBuildingMenu(): void {}
  /** True asks the caller to open the menu. */
  async logicForCreateBuildByMenu(
    _refId: number,
    _level: number,
    _type: enumCreateBuildType,
    _itemId?: number,
  ): Promise<boolean> {
    return false;
  }
  async sendProduceSoldier(_gx: number, _gy: number, _itemId: number): Promise<void> {}
  async sendProduceSoldierBatch(
    _cells: readonly { readonly x: number; readonly y: number }[],
    _itemId: number,
    _count: number,
  ): Promise<void> {}
  isCanWork(): boolean {
    return false;
  }
  isClickMenu(_stageX: number, _stageY: number): boolean {
    return false;
  }
  /** Drags it, by pixels of the map. */
  updateCreateBuildingMenu(_dx: number, _dy: number): void {}
  removeMenu(): void {}
  getGuideCom(_guide: { readonly btnName: string }): Component | undefined {
    return undefined;
  }
}
