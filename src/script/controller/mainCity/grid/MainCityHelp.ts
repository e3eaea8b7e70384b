import { BaseImpl } from '../../../../framework/base/BaseImpl';
import type { ComMainCityBuilding } from '../com/ComMainCityBuilding';
import type { MainCity } from '../MainCity';

interface Point {
  x: number;
  y: number;
}

export enum BuildingUnderType {
  default,
  notUseful,
  notOpen,
  aroundNotUse,
  otherBuilding,
  sameBuilding,
  idleGrid,
}

/** What lies under a dragged thing. */
export interface BuildingUnder {
  underType: BuildingUnderType;
  id?: number;
  refId?: number;
  /** Both may share their ground. */
  otherCanMove?: boolean;
  /** From the middle of the dragged one to that of the nearest one found. */
  lastDistance?: number;
}

type Visit = (gx: number, gy: number) => boolean | void;

/** What may stand where. Points and records are shared: the next call of the same kind writes over them. */
export class MainCityHelp extends BaseImpl {
  static override readonly __cname: string = 'MainCityHelp';

  constructor(protected readonly ecs: MainCity) {
    super();
  }

  getMassIdByGridPos(_gx: number, _gy: number): number | undefined {
    return undefined;
  }
  isGridSameProperty(_gx: number, _gy: number, _refId: number): boolean {
    return false;
  }
  isGridUsefulAndOpenByGridPos(_gx: number, _gy: number, _refId: number): boolean {
    return false;
  }
  isMapPosInMass(_mapX: number, _mapY: number, _massX: number, _massY: number): boolean {
    return false;
  }
  getMassRect(_massX: number, _massY: number): Readonly<Point & { width: number; height: number }> {
    return { x: 0, y: 0, width: 0, height: 0 };
  }
  getMassCenterPos(_massX: number, _massY: number): Readonly<Point> {
    return { x: 0, y: 0 };
  }
  /** Cells of the ground. */
  getBuildingXYCount(_refId: number): Readonly<Point> {
    return { x: 1, y: 1 };
  }
  isBuildingGridPosSome(_refId: number, _gx: number, _gy: number, _visit: Visit): boolean {
    return false;
  }
  isBuildingGridPosEvery(_refId: number, _gx: number, _gy: number, _visit: Visit): boolean {
    return false;
  }
  getBuildingCenterPos(_gx: number, _gy: number, _refId: number): Readonly<Point> {
    return { x: 0, y: 0 };
  }
  isGridHadBuilding(_gx: number, _gy: number): boolean {
    return false;
  }
  isGridDecorateBuildingCanSet(_gx: number, _gy: number, _refId: number): boolean {
    return false;
  }
  isGridCanCreateBuilding(_refId: number, _gx: number, _gy: number): boolean {
    return false;
  }
  getCanCreateBuildingGridPosByMapPos(_mapX: number, _mapY: number, _refId: number): Readonly<Point> | undefined {
    return undefined;
  }
  isGridCanMoveBuilding1(_gx: number, _gy: number, _refId: number, _id: number): boolean {
    return false;
  }
  getCanMoveBuildingGridPosByMapPos(_mapX: number, _mapY: number, _refId: number, _id: number): Readonly<Point> | undefined {
    return undefined;
  }
  getBuildingUnderInfo(_com: ComMainCityBuilding): Readonly<BuildingUnder> {
    return { underType: BuildingUnderType.default };
  }
  isBuildingSwap(_refId: number, _under: number | undefined): boolean {
    return false;
  }
  /** Keeps a place for what a request will bring. */
  pushTempBaseBuild(_building: { readonly refId: number; readonly x: number; readonly y: number }): void {}
  clearTempBaseBuild(): void {}
  clearTmTempGrid(): void {}
}
