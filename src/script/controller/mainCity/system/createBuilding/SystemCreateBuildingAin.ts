import { SystemMainCityBase } from '../../SystemMainCityBase';

export interface PendingBuild {
  readonly refId: number;
  readonly level: number;
  readonly gx: number;
  readonly gy: number;
}

/** What has been placed, but not been granted yet. */
export class SystemCreateBuildingAin extends SystemMainCityBase {
  static override readonly __cname: string = 'SystemCreateBuildingAin';

  getTempBuildCount(_refId: number): number {
    return 0;
  }
  /** Gold, as a decimal text. */
  getTempBuildConsume(): string {
    return '0';
  }
  /** By the number of their request. */
  getBuildingAniDataMapList(): ReadonlyMap<number, PendingBuild> {
    return new Map();
  }
  resetData(): void {}
}
