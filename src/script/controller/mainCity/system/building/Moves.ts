import type { SystemMainCityBuilding } from './SystemMainCityBuilding';

/** What becomes of a building that is moved or changes places, and how things come to rest. */
export class Moves {
  constructor(protected readonly system: SystemMainCityBuilding) {}

  /** 0: moved, 1: no change, 2: no room, 3: refused. */
  async moveBuilding(_entityId: string): Promise<number> {
    return 1;
  }
  /** Beside another one. 0: moved. */
  async moveBuildingNear(_entityId: string, _refId: number, _id: number): Promise<number> {
    return 1;
  }
  async swapBuilding(_entityId: string, _id: number): Promise<boolean> {
    return false;
  }
  showTouchEndAction(_entityId: string): void {}
  clearBulideTouchEndTween(_entityId: string): void {}
  /** Lets it glide back to its place. */
  resetBuildingPos(_entityId: string): void {}
  clearAni(_entityId: string): void {}
  /** The little hop after a tap. */
  showActionShake(_entityId: string): void {}
  removeActionShake(): void {}
  showFixBuildFunction(_entityId: string): void {}
}
