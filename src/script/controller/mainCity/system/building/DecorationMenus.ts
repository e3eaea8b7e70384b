import type { ComMainCityBuilding } from '../../com/ComMainCityBuilding';
import type { SystemMainCityBuilding } from './SystemMainCityBuilding';

/** Small menus over decorations and relics. */
export class DecorationMenus {
  constructor(protected readonly system: SystemMainCityBuilding) {}

  /** In each frame: the menu of the selected entity. */
  update(_entityId: string | undefined): void {}
  /** Every second while the city is shown. */
  checkDecorateContinueTime(): void {}
  clickRecycleById(_ids: readonly number[]): void {}
  /** Lets the picture fly to a button of the HUD. */
  playBuildingRecycle(_com: ComMainCityBuilding, _button = 'jianzao'): void {}
  destroy(): void {}
}
