import { SIDES } from '../../src/moduleWorld/world/tile/paint';
import type { Side, Step } from '../../src/moduleWorld/world/tile/paint';

/** Cells of a zone, and their size in pixels. */
export const COLUMNS = 40;
export const ROWS = 80;
export const WIDTH = 128;
export const HEIGHT = 96;

export const opposite = (side: Side): Side => SIDES[(SIDES.indexOf(side) + 2) % 4]!;

export const wrap = (value: number, size: number): number => ((value % size) + size) % size;

/** A cell of a zone. Beyond the zone's border those of the opposite side follow. */
export class Cell {
  /** Row by row. */
  readonly index: number;

  private constructor(
    readonly across: number,
    readonly row: number,
  ) {
    this.index = row * COLUMNS + (across >> 1);
  }

  static readonly all: readonly Cell[] = Array.from({ length: COLUMNS * ROWS }, (_, i) => {
    const row = Math.floor(i / COLUMNS);
    return new Cell(2 * (i % COLUMNS) + (row & 1), row);
  });

  static at(across: number, row: number): Cell {
    return Cell.all[wrap(row, ROWS) * COLUMNS + (wrap(across, 2 * COLUMNS) >> 1)]!;
  }

  to({ across, down }: Step): Cell {
    return Cell.at(this.across + across, this.row + down);
  }
}
