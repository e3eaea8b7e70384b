/** Cells of a zone, and their size in pixels. */
export const COLUMNS = 40;
export const ROWS = 80;
export const WIDTH = 128;
export const HEIGHT = 96;

/** A way to another cell. Every second row lies half a cell further right, so half columns are counted. */
export interface Step {
  readonly across: number;
  readonly down: number;
}

/** Over a side of the cell; roads know theirs by their bits. */
export interface Side extends Step {
  readonly bit: number;
}

export const LOWER_RIGHT: Side = { bit: 1, across: 1, down: 1 };
export const LOWER_LEFT: Side = { bit: 2, across: -1, down: 1 };
const UPPER_LEFT: Side = { bit: 4, across: -1, down: -1 };
export const UPPER_RIGHT: Side = { bit: 8, across: 1, down: -1 };

/** Clockwise. */
export const SIDES = [LOWER_RIGHT, LOWER_LEFT, UPPER_LEFT, UPPER_RIGHT];
export const opposite = (side: Side): Side => SIDES[(SIDES.indexOf(side) + 2) % 4]!;
/** To all cells that touch it. */
export const AROUND: readonly Step[] = [
  ...SIDES,
  { across: 2, down: 0 },
  { across: -2, down: 0 },
  { across: 0, down: 2 },
  { across: 0, down: -2 },
];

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
