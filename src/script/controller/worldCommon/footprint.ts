export interface Cell {
  readonly gx: number;
  readonly gy: number;
}

const ROWS = 100_000;

/** One number for a cell of the world's map. */
export const rangeId = (gx: number, gy: number): number => gx * ROWS + gy;

export const columnOf = (range: number): number => Math.floor(range / ROWS);
export const rowOf = (range: number): number => range % ROWS;

/** All cells of a square of the world's map, by its upper one. Every second row lies half a cell further right. */
export function footprint(gx: number, gy: number, size: number): Cell[] {
  const cells: Cell[] = [];
  for (let left = 0; left < size; left++)
    for (let right = 0; right < size; right++) {
      // Each two steps down lead as far to the side as one step across
      const across = right - left + (gy & 1);
      cells.push({ gx: gx + Math.floor(across / 2), gy: gy + left + right });
    }
  return cells;
}
