import { BaseImpl } from '../base/BaseImpl';

export interface Point {
  x: number;
  y: number;
}

export interface Rect extends Point {
  width: number;
  height: number;
}

// Results of operations that run many times a frame: the next call of the same kind writes over them
const footprintPos: Point = { x: 0, y: 0 };
const footprintRect: Rect = { x: 0, y: 0, width: 0, height: 0 };

/**
 * A map of diamond cells, counted row by row. Map positions are in pixels. A footprint of w x h cells reaches from its upper
 * cell w cells towards the lower right and h towards the lower left.
 *
 * Points and rectangles are shared: read them at once and keep none.
 */
export abstract class DiamondMap extends BaseImpl {
  static override readonly __cname: string = 'DiamondMap';

  /** Size of a cell's diamond. */
  abstract readonly gridWidth: number;
  abstract readonly gridHeight: number;
  abstract readonly gridWidthHalf: number;
  abstract readonly gridHeightHalf: number;
  /** Cells along both axes. */
  abstract readonly gridWidthCount: number;
  abstract readonly gridHeightCount: number;

  /** Middle of a cell. */
  abstract getMapPosByGridPos(gx: number, gy: number): Readonly<Point>;
  /** The cell at a map position. */
  abstract getGridPosByMapPos(x: number, y: number): Readonly<Point>;

  // ---- Cells ----

  getGridXById(id: number): number {
    return id % this.gridWidthCount;
  }

  getGridYById(id: number): number {
    return Math.floor(id / this.gridWidthCount);
  }

  getMapPosByGridId(id: number): Readonly<Point> {
    return this.getMapPosByGridPos(this.getGridXById(id), this.getGridYById(id));
  }

  // ---- Footprints ----

  /** Middle of the cell in the footprint's left corner; likewise the following. */
  getLeftMapPos(gx: number, gy: number, _w: number, h: number): Readonly<Point> {
    return this.getCornerPos(gx, gy, 0, h - 1);
  }

  getTopMapPos(gx: number, gy: number): Readonly<Point> {
    return this.getMapPosByGridPos(gx, gy);
  }

  getRightMapPos(gx: number, gy: number, w: number, _h?: number): Readonly<Point> {
    return this.getCornerPos(gx, gy, w - 1, 0);
  }

  getBottomMapPos(gx: number, gy: number, w: number, h: number): Readonly<Point> {
    return this.getCornerPos(gx, gy, w - 1, h - 1);
  }

  /** The rectangle around its diamond. */
  getGridRect(gx: number, gy: number, w: number, h: number): Readonly<Rect> {
    const { x, y } = this.getMapPosByGridPos(gx, gy);
    footprintRect.x = x - h * this.gridWidthHalf;
    footprintRect.y = y - this.gridHeightHalf;
    footprintRect.width = (w + h) * this.gridWidthHalf;
    footprintRect.height = (w + h) * this.gridHeightHalf;
    return footprintRect;
  }

  getGridRectCenterMapPos(gx: number, gy: number, w: number, h: number): Readonly<Point> {
    return this.getCornerPos(gx, gy, (w - 1) / 2, (h - 1) / 2);
  }

  /** From the middle of a footprint to its left corner; likewise the following. */
  getMostLeftOffset(w: number, h: number): Readonly<Point> {
    return this.getOffset(-w, h);
  }

  getMostRightOffset(w: number, h: number): Readonly<Point> {
    return this.getOffset(w, -h);
  }

  getMostTopOffset(w: number, h: number): Readonly<Point> {
    return this.getOffset(-w, -h);
  }

  getMostBottomOffset(w: number, h: number): Readonly<Point> {
    return this.getOffset(w, h);
  }

  /** So many cells to the lower right and lower left of a cell's middle. */
  private getCornerPos(gx: number, gy: number, right: number, left: number): Readonly<Point> {
    const { x, y } = this.getMapPosByGridPos(gx, gy);
    footprintPos.x = x + (right - left) * this.gridWidthHalf;
    footprintPos.y = y + (right + left) * this.gridHeightHalf;
    return footprintPos;
  }

  /** Half as many cells to the lower right and lower left. */
  private getOffset(right: number, left: number): Readonly<Point> {
    footprintPos.x = ((right - left) * this.gridWidthHalf) / 2;
    footprintPos.y = ((right + left) * this.gridHeightHalf) / 2;
    return footprintPos;
  }
}
