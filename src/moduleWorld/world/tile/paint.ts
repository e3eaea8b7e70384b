export type Land = 'water' | 'meadow' | 'forest' | 'desert' | 'snow';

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
/** To all cells that touch it. */
export const AROUND: readonly Step[] = [
  ...SIDES,
  { across: 2, down: 0 },
  { across: -2, down: 0 },
  { across: 0, down: 2 },
  { across: 0, down: -2 },
];

/** Around land in water. */
export const SHORE = ['shallows', 'foam', 'beach'] as const;
/** Later ones lie over earlier ones. */
export const LANDS = ['meadow', 'forest', 'desert', 'snow'] as const;

/** Cells after which pictures repeat, along both sides of a cell. */
const PATTERN = 4;
const SHORE_PATTERN = 2;

/** What lies on a cell and so many steps from it. */
export type LandAt = (step: Step) => Land;

const HERE: Step = { across: 0, down: 0 };
const wrap = (value: number, size: number): number => ((value % size) + size) % size;

/** Calls `put` with each picture that a layer of the ground has on a cell, `across` half columns from the left. */
export function paint(across: number, row: number, landAt: LandAt, put: (layer: string, picture: string) => void): void {
  const lay = (layer: string, size = PATTERN): void => {
    const [u, v] = [(across + row) / 2, (row - across) / 2].map((along) => wrap(along, size));
    put(layer, `${layer}_${u! * size + v!}`);
  };
  const land = landAt(HERE);
  const around = AROUND.map(landAt);
  const isShore = land !== 'water' && around.includes('water');
  if (land === 'water' || isShore) lay('water');
  if (isShore) for (const layer of SHORE) lay(layer, SHORE_PATTERN);
  if (land === 'meadow' || (land !== 'water' && around.some((other) => other !== land))) lay('meadow');
  if (land !== 'meadow' && land !== 'water') lay(land);

  for (const other of LANDS) {
    const corner = findBay(landAt, other);
    if (corner < 0) continue;
    put(`${other}_bay`, `${other}_bay_${corner}`);
    if (other === 'meadow') for (const layer of SHORE) put(layer, `${layer}_bay_${corner}`);
  }
}

/** Which corner of a cell lies between two neighbours with other land, which fills it: clockwise from the bottom, or -1. */
function findBay(landAt: LandAt, land: Land): number {
  const isOn = (step: Step): boolean => (land === 'meadow' ? landAt(step) !== 'water' : landAt(step) === land);
  if (isOn(HERE)) return -1;
  const sides = SIDES.map(isOn);
  return sides.findIndex((is, i) => is && sides[(i + 1) % 4]);
}
