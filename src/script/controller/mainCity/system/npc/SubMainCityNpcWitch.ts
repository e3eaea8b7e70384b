import { SubMainCityBase } from '../../SubMainCityBase';

export enum NpcAnimotionState {
  idle,
  attak,
  move,
  skill,
  die,
}

/** The witch who repairs the city. */
export class SubMainCityNpcWitch extends SubMainCityBase {
  static override readonly __cname: string = 'SubMainCityNpcWitch';

  npcState = NpcAnimotionState.idle;
  /** She has something to repair. */
  isFixBuilding = false;
  /** What she is still on her way to, or 0. */
  awaitBuildId = 0;
  /** What she repairs or is on her way to, or 0. */
  fixBuildingId = 0;

  /** Walks to a damaged building or unit; the callback runs when she begins there. */
  fixBuilding(_id: number, _onStart: () => unknown): void {}
  stopWithchWork(): void {}
}
