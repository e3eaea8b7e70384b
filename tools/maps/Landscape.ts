import { AROUND, SIDES } from '../../src/moduleWorld/world/tile/paint';
import type { Land } from '../../src/moduleWorld/world/tile/paint';
import { Cell, COLUMNS, HEIGHT, ROWS, WIDTH, wrap } from './cells';
import { chance, hills, smooth } from './hills';
import { CLIMATES, NATURE } from './nature';
import { layRoads } from './roads';

/** Where the tables let something large stand, and roads meet: the middle of a zone, its upper left corner and its left side. */
const CLEARINGS = [
  [COLUMNS / 2, ROWS / 2],
  [0, 0],
  [0, ROWS / 2],
] as const;
/** Pixels around their middle without any obstacle. */
const CLEARING = 420;

/** Of water, woods and rocks on the borders that all files share. */
const USUAL = 0.35;

/** Something that grows or lies on a cell. */
export interface Thing {
  readonly picture: string;
  readonly blocks: boolean;
}

/** What a zone's file is like on each of its cells. */
export class Landscape {
  readonly climate;
  readonly roads;
  private readonly land: readonly Land[];

  constructor(private readonly file: number) {
    this.climate = CLIMATES[file]!;
    this.roads = layRoads(file);
    const rough = Cell.all.map((cell) => this.findLand(cell));
    // Water that has land on three sides is dry
    const isDry = (cell: Cell): boolean => SIDES.filter((side) => rough[cell.to(side).index] === 'water').length < 2;
    this.land = Cell.all.map((cell, i) => (rough[i] === 'water' && isDry(cell) ? 'meadow' : rough[i]!));
  }

  landOn(cell: Cell): Land {
    return this.land[cell.index]!;
  }

  landAround(cell: Cell): Land[] {
    return AROUND.map((step) => this.landOn(cell.to(step)));
  }

  /** Nothing can be built there. */
  isObstacle(cell: Cell): boolean {
    return this.landOn(cell) === 'water' || !!this.thingOn(cell)?.blocks;
  }

  thingOn(cell: Cell): Thing | undefined {
    const { across, row } = cell;
    const land = this.landOn(cell);
    if (land === 'water' || this.roads.has(cell)) return undefined;
    // There the game puts the posts between zones
    if (!across || !row) return undefined;
    if (this.landAround(cell).includes('water')) return undefined;

    const nature = NATURE[land];
    const luck = chance(across, row, 7);
    const obstacle = (pictures: readonly string[]): Thing => ({
      picture: pictures[Math.floor(luck * 97) % pictures.length]!,
      blocks: true,
    });
    const free = clearness(cell);
    if (this.field(cell, 10, 4) - free > 0.9 - 0.4 * this.amount(cell, 'rock')) return obstacle(nature.rocks);
    if (luck < 0.8 && this.field(cell, 6, 3) - free > 0.8 - 0.4 * this.amount(cell, 'wood')) return obstacle(nature.trees);
    if (free < 0.5 && chance(across, row, 9) < 0.02) return obstacle(nature.lone);
    let rest = luck;
    const small = nature.small.find(([, share]) => (rest -= share) < 0);
    return small && { picture: small[0], blocks: false };
  }

  private findLand(cell: Cell): Land {
    const free = clearness(cell);
    const isRoad = [cell, ...AROUND.map((step) => cell.to(step))].some((each) => this.roads.has(each));
    if (!isRoad && this.field(cell, 5, 1) + free < 0.22 + 0.3 * this.amount(cell, 'water')) return 'water';
    const { cover } = this.climate;
    if (cover && this.inside(cell) + (this.field(cell, 8, 2) - 0.5) * 1.2 > 0.55) return cover;
    return this.field(cell, 6, 3) - free * 0.2 > 0.78 - 0.4 * this.amount(cell, 'wood') ? 'forest' : 'meadow';
  }

  /** 0 on borders with zones of other files, 1 in the middle. */
  private inside({ across, row }: Cell): number {
    const edge = Math.min(row, ROWS - row) / 2;
    return smooth(3, 9, this.climate.cover ? edge : Math.min(edge, across / 2, COLUMNS - across / 2));
  }

  /** Hills that all files share on their borders. */
  private field(cell: Cell, count: number, seed: number): number {
    const [x, y, own] = [cell.across / 2 / COLUMNS, cell.row / ROWS, this.inside(cell)];
    return hills(x, y, count, seed) * (1 - own) + hills(x, y, count, seed + 100 * this.file) * own;
  }

  private amount(cell: Cell, of: 'water' | 'wood' | 'rock'): number {
    return USUAL + (this.climate[of] - USUAL) * this.inside(cell);
  }
}

/** 1 in a clearing, 0 far from all. */
function clearness({ across, row }: Cell): number {
  const distances = CLEARINGS.map(([x, y]) => {
    const dx = Math.abs(wrap(across / 2 - x + COLUMNS / 2, COLUMNS) - COLUMNS / 2) * WIDTH;
    const dy = (Math.abs(wrap(row - y + ROWS / 2, ROWS) - ROWS / 2) * HEIGHT) / 2;
    return Math.hypot(dx, dy);
  });
  return 1 - smooth(CLEARING * 0.6, CLEARING, Math.min(...distances));
}
