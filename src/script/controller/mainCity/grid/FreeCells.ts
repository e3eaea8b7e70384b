import type { MainCity } from '../MainCity';

interface Point {
  readonly x: number;
  readonly y: number;
}

/** Looks for room. Points are shared: the next search writes over them. */
export class FreeCells {
  constructor(protected readonly city: MainCity) {}

  getCanCreateBuildingGridPos(_gx: number, _gy: number, _refId: number): Point | undefined {
    return undefined;
  }
  getCanCreateBuildingGridPosByMin(_refId: number): Point | undefined {
    return undefined;
  }
  getStageCenterCanCreateBuildingGridPos(_refId: number): Point | undefined {
    return undefined;
  }
  /** Room beside the anchor for a building that was dropped there. */
  getCanPutBuildingGridPos(_anchor: Point, _refId: number, _drop: Point, _origin: Point, _id: number): Point | undefined {
    return undefined;
  }
  updateLastBuildingCreate(_gx: number, _gy: number): void {}
}
