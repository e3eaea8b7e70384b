import type { MainCity } from '../MainCity';

/** Which things can become one. Lists are shared: copy what you keep. */
export class MergeGroups {
  constructor(protected readonly city: MainCity) {}

  /** Begins with the first id, and never has the partner. */
  getTlComposeBuilding(start: number, _partner: number, _refId: number, _neighboursFirst = false): readonly number[] {
    return [start];
  }
  getCanComposeBuildingLevelByKey(_key: string, _cap?: number): number | undefined {
    return undefined;
  }
  getCanComposeSoliderRefIdByType(_type: number, _cap?: number): number | undefined {
    return undefined;
  }
}
