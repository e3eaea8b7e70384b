import type { TileMapUtil } from '../../../../framework/utils/TileMapUtil';
import { Game } from '../../../Game';

interface Placed {
  readonly refId: number;
  readonly cmdBaseBuildingLocation: { readonly x: number; readonly y: number };
}

const NOTHING: readonly never[] = [];

/** Which rows of a cache stand on a cell. It is found for all cells at once, the first time that somebody asks after a change. */
export class Standing<Row extends Placed> {
  private readonly cells = new Map<number, Row[]>();
  private isKnown = false;

  constructor(
    private readonly map: TileMapUtil,
    private readonly rows: () => readonly Row[],
  ) {}

  forget(): void {
    this.isKnown = false;
  }

  /** The last of the cache comes first. */
  at(gx: number, gy: number): readonly Row[] {
    if (!this.map.getIsGridPosValid(gx, gy)) return NOTHING;
    if (!this.isKnown) this.find();
    return this.cells.get(this.map.getGridIdByGridPos(gx, gy)) ?? NOTHING;
  }

  private find(): void {
    const { cells, map } = this;
    cells.clear();
    for (const row of this.rows()) {
      const { x, y } = row.cmdBaseBuildingLocation;
      // What a store holds stands nowhere
      if (!map.getIsGridPosValid(x, y)) continue;
      const { rangeX = 1, rangeY = 1 } = Game.RefMgr.RefGoods.getRef(row.refId) ?? {};
      for (let gx = x; gx < x + rangeX; gx++)
        for (let gy = y; gy < y + rangeY; gy++) {
          const id = map.getGridIdByGridPos(gx, gy);
          const others = cells.get(id);
          if (others) others.unshift(row);
          else cells.set(id, [row]);
        }
    }
    this.isKnown = true;
  }
}
