import type { SystemMainCityBuilding } from './SystemMainCityBuilding';

/** The frame around what is selected, and what a drop would do. */
export class DragFeedback {
  constructor(protected readonly system: SystemMainCityBuilding) {}

  update(): void {}
  removeBuildingSelectFrame(): void {}
  /** Ends what shows the next level, if it belongs to another building than this. */
  clearPreView(_entityId: string): void {}
  destroy(): void {}
}
