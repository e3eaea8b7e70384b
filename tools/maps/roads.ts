import { LOWER_LEFT, LOWER_RIGHT, UPPER_RIGHT } from '../../src/moduleWorld/world/tile/paint';
import type { Side } from '../../src/moduleWorld/world/tile/paint';
import { Cell, COLUMNS, opposite, ROWS } from './cells';

/** Steps from the middle of a zone to its border, and how many of them go straight at both ends. */
const HALF_WAY = COLUMNS;
const STRAIGHT = 4;

/**
 * Roads from the middle of a zone to those of its neighbours: the sides over which each cell's road leads, as bits. They sway,
 * each file's in its own way, but cross the borders alike.
 */
export function layRoads(file: number): ReadonlyMap<Cell, number> {
  const roads = new Map<Cell, number>();
  const open = (cell: Cell, { bit }: Side): unknown => roads.set(cell, (roads.get(cell) ?? 0) | bit);
  const walk = (steps: readonly [Side, Side], seed: number): void => {
    let cell = Cell.at(COLUMNS, ROWS / 2);
    let aside = 0;
    let turn = 0;
    for (let i = 0; i < 2 * HALF_WAY; i++) {
      const gone = i % HALF_WAY;
      const left = HALF_WAY - gone;
      const wish = 6 * Math.sin((i / HALF_WAY) * 5 + seed) * Math.sin((gone / HALF_WAY) * Math.PI);
      if (Math.min(gone, left) <= STRAIGHT) turn = i & 1;
      else if (Math.abs(aside) >= left - STRAIGHT) turn = aside > 0 ? 1 : 0;
      else if (Math.abs(aside - wish) > 1) turn = aside > wish ? 1 : 0;
      const side = steps[turn]!;
      aside += turn ? -1 : 1;
      open(cell, side);
      cell = cell.to(side);
      open(cell, opposite(side));
    }
  };
  walk([LOWER_RIGHT, LOWER_LEFT], file);
  walk([LOWER_RIGHT, UPPER_RIGHT], file + 2);
  return roads;
}
