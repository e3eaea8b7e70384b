import type { ZoneFile } from '../../src/moduleWorld/world/tile/TileMapItem';

/** Cells of a zone, and their size in pixels. Every second row lies half a cell further right. */
export const COLUMNS = 40;
export const ROWS = 80;
const WIDTH = 128;
const HEIGHT = 96;
/** Cells after which the pictures of land repeat, along both sides of a cell. */
const PATTERN = 4;

/** Where the tables let something large stand, and roads meet: the middle of a zone, its upper left corner and its left side. */
const CLEARINGS = [
  [COLUMNS / 2, ROWS / 2],
  [0, 0],
  [0, ROWS / 2],
] as const;
/** Pixels around their middle without any obstacle. */
const CLEARING = 420;

type Land = 'water' | 'meadow' | 'forest' | 'desert' | 'snow';

/** What a zone is like. Amounts are between 0 and 1. */
interface Climate {
  readonly water: number;
  readonly wood: number;
  readonly rock: number;
  /** Lies over the meadow from one side of the world to the other. */
  readonly cover?: 'desert' | 'snow';
  /** No city can be shielded there. */
  readonly danger?: true;
}

/** By the numbers of their files. */
const CLIMATES: Readonly<Record<number, Climate>> = {
  1: { water: 0.35, wood: 0.5, rock: 0.45, cover: 'snow' },
  2: { water: 0.4, wood: 0.5, rock: 0.3 },
  3: { water: 0.25, wood: 0.25, rock: 0.45, cover: 'desert' },
  4: { water: 0.25, wood: 0.35, rock: 0.15, danger: true },
};

export const ZONE_FILES = Object.keys(CLIMATES).map(Number);

/** What grows and lies on land. All but the small things are obstacles. */
interface Nature {
  readonly trees: readonly string[];
  readonly rocks: readonly string[];
  /** Stands alone. */
  readonly lone: readonly string[];
  readonly small: readonly (readonly [picture: string, share: number])[];
}

const GREEN: Nature = {
  trees: ['trees_0', 'trees_1', 'trees_2', 'pines_0', 'pines_1'],
  rocks: ['hill_0', 'hill_1', 'hill_2', 'rocks_0', 'rocks_1'],
  lone: ['tree', 'birch'],
  small: [
    ['flowers_0', 0.05],
    ['flowers_1', 0.05],
    ['flowers_2', 0.05],
    ['flowers_3', 0.04],
    ['bush', 0.04],
    ['stones_0', 0.02],
    ['stones_1', 0.02],
  ],
};

const NATURE: Readonly<Record<Exclude<Land, 'water'>, Nature>> = {
  meadow: GREEN,
  forest: GREEN,
  snow: {
    trees: ['snowPines_0', 'snowPines_1'],
    rocks: ['mountain_0', 'mountain_1', 'mountain_2', 'rocks_0'],
    lone: ['snowPines_0', 'snowPines_1'],
    small: [['stones_0', 0.06]],
  },
  desert: {
    trees: ['palms_0', 'palms_1'],
    rocks: ['redRocks_0', 'redRocks_1', 'mesa_0', 'mesa_1'],
    lone: ['palms_0', 'redRocks_1'],
    small: [
      ['cacti', 0.06],
      ['stones_0', 0.04],
    ],
  },
};

/** From the bottom to the top. */
const LAYERS = [
  'water',
  'shallows',
  'foam',
  'beach',
  ...['meadow', 'forest', 'desert', 'snow'].flatMap((land) => [`${land}_bay`, land]),
  'road',
  'things',
];

/** Around land in water. Their pictures repeat twice as soon. */
const SHORE = ['shallows', 'foam', 'beach'];

// Sides of a cell as bits, and the steps that lead over them: half columns and rows
const LOWER_RIGHT = { bit: 1, across: 1, down: 1 };
const LOWER_LEFT = { bit: 2, across: -1, down: 1 };
const UPPER_LEFT = { bit: 4, across: -1, down: -1 };
const UPPER_RIGHT = { bit: 8, across: 1, down: -1 };
type Side = typeof LOWER_RIGHT;
const SIDES = [LOWER_RIGHT, LOWER_LEFT, UPPER_LEFT, UPPER_RIGHT];
const opposite = new Map([
  [LOWER_RIGHT, UPPER_LEFT],
  [LOWER_LEFT, UPPER_RIGHT],
  [UPPER_LEFT, LOWER_RIGHT],
  [UPPER_RIGHT, LOWER_LEFT],
]);
const AROUND = [
  ...opposite.keys(),
  ...[
    [2, 0],
    [-2, 0],
    [0, 2],
    [0, -2],
  ].map(([across, down]) => ({ across: across!, down: down! })),
];

const wrap = (value: number, size: number): number => ((value % size) + size) % size;
const smooth = (from: number, to: number, value: number): number => {
  const t = Math.min(Math.max((value - from) / (to - from), 0), 1);
  return t * t * (3 - 2 * t);
};

/** Looks random and is always the same for the same numbers. */
function chance(a: number, b: number, seed: number): number {
  let hash = Math.imul(a, 374_761_393) + Math.imul(b, 668_265_263) + Math.imul(seed, 1_442_695_041);
  hash = Math.imul(hash ^ (hash >>> 13), 1_274_126_177);
  return ((hash ^ (hash >>> 16)) >>> 0) / 2 ** 32;
}

/** Soft hills from 0 to 1. They go on at the opposite side of the zone, as all that is made of them does. */
function hills(x: number, y: number, count: number, seed: number): number {
  // Bent, or the sides of the lumps would show
  const bend = (angle: number): number =>
    (Math.sin(2 * Math.PI * (3 * x + 2 * y + angle)) + Math.sin(2 * Math.PI * (x - 3 * y))) / 60;
  return lumps(x + bend(0.3), y + bend(0.8), count, seed);
}

function lumps(x: number, y: number, count: number, seed: number): number {
  let sum = 0;
  for (const [size, weight] of [
    [count, 0.6],
    [count * 2, 0.28],
    [count * 4, 0.12],
  ] as const) {
    const [left, top] = [Math.floor(x * size), Math.floor(y * size)];
    const at = (dx: number, dy: number): number => chance(wrap(left + dx, size), wrap(top + dy, size), seed + size);
    const [fx, fy] = [smooth(0, 1, x * size - left), smooth(0, 1, y * size - top)];
    sum += weight * ((at(0, 0) * (1 - fx) + at(1, 0) * fx) * (1 - fy) + (at(0, 1) * (1 - fx) + at(1, 1) * fx) * fy);
  }
  return sum;
}

/** Cells of a zone by half columns and rows; beyond its edge those of the opposite side follow. */
class Zone<T> {
  private readonly cells: T[];
  constructor(fill: (across: number, row: number) => T) {
    this.cells = Array.from({ length: COLUMNS * ROWS }, (_, i) => {
      const row = Math.floor(i / COLUMNS);
      return fill(2 * (i % COLUMNS) + (row & 1), row);
    });
  }
  at(across: number, row: number): T {
    return this.cells[this.index(across, row)]!;
  }
  set(across: number, row: number, value: T): void {
    this.cells[this.index(across, row)] = value;
  }
  index(across: number, row: number): number {
    return wrap(row, ROWS) * COLUMNS + Math.floor(wrap(across, 2 * COLUMNS) / 2);
  }
}

/** Which corner of a cell lies between two neighbours that something is on: from the bottom clockwise, -1 for none. */
const findBay = (isOn: (side: Side) => boolean): number => {
  const on = SIDES.map(isOn);
  return on.findIndex((is, i) => is && on[(i + 1) % 4]);
};

/** Steps from the middle of a zone to its border, and how many of them go straight at both ends. */
const HALF_WAY = COLUMNS;
const STRAIGHT = 4;

/** Roads from the middle of the zone to those of its neighbours, as the sides over which each cell's road leads. */
function layRoads(file: number): Zone<number> {
  const roads = new Zone(() => 0);
  const walk = (steps: readonly [Side, Side], seed: number): void => {
    let [across, row, aside] = [COLUMNS, ROWS / 2, 0];
    let turn = 0;
    for (let i = 0; i < 2 * HALF_WAY; i++) {
      // It sways, but is on its line in the middle of zones and on their borders, which all files cross in the same way
      const gone = i % HALF_WAY;
      const left = HALF_WAY - gone;
      const wish = 6 * Math.sin((i / HALF_WAY) * 5 + seed) * Math.sin((gone / HALF_WAY) * Math.PI);
      if (Math.min(gone, left) <= STRAIGHT) turn = i & 1;
      else if (Math.abs(aside) >= left - STRAIGHT) turn = aside > 0 ? 1 : 0;
      else if (Math.abs(aside - wish) > 1) turn = aside > wish ? 1 : 0;
      const side = steps[turn]!;
      aside += turn ? -1 : 1;
      roads.set(across, row, roads.at(across, row) | side.bit);
      across += side.across;
      row += side.down;
      roads.set(across, row, roads.at(across, row) | opposite.get(side)!.bit);
    }
  };
  walk([LOWER_RIGHT, LOWER_LEFT], file);
  walk([LOWER_RIGHT, UPPER_RIGHT], file + 2);
  return roads;
}

/** The ground of a zone's file. All files have the same borders, so any zone may lie beside any other. */
export function drawZone(file: number, tiles: ReadonlyMap<string, number>, tilesets: ZoneFile['tilesets']): ZoneFile {
  const climate = CLIMATES[file]!;
  const roads = layRoads(file);

  // 0 on borders that zones of other files share, 1 in the middle
  const inside = new Zone((across, row) => {
    const edge = Math.min(row, ROWS - row) / 2;
    return smooth(3, 9, climate.cover ? edge : Math.min(edge, across / 2, COLUMNS - across / 2));
  });
  const clear = new Zone((across, row) =>
    Math.max(
      ...CLEARINGS.map(([x, y]) => {
        const dx = Math.abs(wrap(across / 2 - x + COLUMNS / 2, COLUMNS) - COLUMNS / 2) * WIDTH;
        const dy = (Math.abs(wrap(row - y + ROWS / 2, ROWS) - ROWS / 2) * HEIGHT) / 2;
        return 1 - smooth(CLEARING * 0.6, CLEARING, Math.hypot(dx, dy));
      }),
    ),
  );
  const field = (across: number, row: number, count: number, seed: number): number => {
    const [x, y, own] = [across / 2 / COLUMNS, row / ROWS, inside.at(across, row)];
    return hills(x, y, count, seed) * (1 - own) + hills(x, y, count, seed + 100 * file) * own;
  };
  /** The usual amount on shared borders, the file's own within. */
  const amount = (across: number, row: number, own: number): number => 0.35 + (own - 0.35) * inside.at(across, row);
  const isRoad = (across: number, row: number): boolean =>
    !!roads.at(across, row) || AROUND.some((step) => roads.at(across + step.across, row + step.down));

  const rough = new Zone<Land>((across, row) => {
    const free = clear.at(across, row);
    if (!isRoad(across, row) && field(across, row, 5, 1) + free < 0.22 + 0.3 * amount(across, row, climate.water)) return 'water';
    if (climate.cover && inside.at(across, row) + (field(across, row, 8, 2) - 0.5) * 1.2 > 0.55) return climate.cover;
    return field(across, row, 6, 3) - free * 0.2 > 0.78 - 0.4 * amount(across, row, climate.wood) ? 'forest' : 'meadow';
  });

  // Water that has land on three sides is dry
  const land = new Zone<Land>((across, row) => {
    const own = rough.at(across, row);
    const wet = SIDES.filter((side) => rough.at(across + side.across, row + side.down) === 'water');
    return own === 'water' && wet.length < 2 ? 'meadow' : own;
  });
  const isOn = (kind: Land, across: number, row: number): boolean => {
    const own = land.at(across, row);
    return kind === 'meadow' ? own !== 'water' : own === kind;
  };

  const layers = new Map<string, Map<number, number[]>>(LAYERS.map((layer) => [layer, new Map()]));
  const blocked: number[] = [];
  for (let row = 0; row < ROWS; row++)
    for (let column = 0; column < COLUMNS; column++) {
      const across = 2 * column + (row & 1);
      const index = roads.index(across, row);
      const put = (layer: string, picture: string): void => {
        const tile = tiles.get(picture);
        if (tile === undefined) throw new Error(`The ground has no picture "${picture}"`);
        const cells = layers.get(layer)!;
        cells.set(tile, [...(cells.get(tile) ?? []), index]);
      };
      const lay = (kind: string): void => {
        const size = SHORE.includes(kind) ? PATTERN / 2 : PATTERN;
        const [u, v] = [(across + row) / 2, (row - across) / 2].map((place) => wrap(place, size));
        put(kind, `${kind}_${u! * size + v!}`);
      };

      const kind = land.at(across, row);
      const near = AROUND.map((step) => land.at(across + step.across, row + step.down));
      if (kind === 'water' || near.includes('water')) lay('water');
      for (const other of ['meadow', 'forest', 'desert', 'snow'] as const) {
        const bay = isOn(other, across, row) ? -1 : findBay((side) => isOn(other, across + side.across, row + side.down));
        if (bay < 0) continue;
        put(`${other}_bay`, `${other}_bay_${bay}`);
        if (other === 'meadow') for (const shore of SHORE) put(shore, `${shore}_bay_${bay}`);
      }
      if (kind === 'water') {
        blocked.push(index);
        continue;
      }
      if (near.includes('water')) for (const shore of SHORE) lay(shore);
      if (kind === 'meadow' || near.some((other) => other !== kind)) lay('meadow');
      if (kind !== 'meadow') lay(kind);

      const road = roads.at(across, row);
      // Posts mark where the zone begins
      if (!road && ((!column && !(row & 1)) || !row)) {
        put('things', 'post');
        continue;
      }
      const nature = NATURE[kind];
      if (road) {
        put('road', `road_${road}`);
        continue;
      }
      const free = clear.at(across, row);
      const luck = chance(across, row, 7);
      const pick = (pictures: readonly string[]): void => put('things', pictures[Math.floor(luck * 97) % pictures.length]!);
      const isShore = near.includes('water');
      const dense = field(across, row, 6, 3) - free;
      if (!isShore && field(across, row, 10, 4) - free > 0.9 - 0.4 * amount(across, row, climate.rock)) {
        pick(nature.rocks);
        blocked.push(index);
      } else if (!isShore && dense > 0.8 - 0.4 * amount(across, row, climate.wood) && luck < 0.8) {
        pick(nature.trees);
        blocked.push(index);
      } else {
        if (isShore) continue;
        if (free < 0.5 && chance(across, row, 9) < 0.02) {
          pick(nature.lone);
          blocked.push(index);
          continue;
        }
        let rest = luck;
        const thing = nature.small.find(([, share]) => (rest -= share) < 0);
        if (thing) put('things', thing[0]);
      }
    }

  const marks = tiles.size + 1;
  return {
    width: COLUMNS,
    height: ROWS,
    tilewidth: WIDTH,
    tileheight: HEIGHT,
    tilesets: [...tilesets, { firstgid: marks, source: 'img_block.tsx' }],
    layers: [
      ...LAYERS.map((name) => ({
        name,
        gridRange: Object.fromEntries([...layers.get(name)!].map(([tile, cells]) => [tile, runs(cells)])),
      })),
      { name: 'x_block', gridRange: { [marks]: runs(blocked) } },
      ...(climate.danger ? [{ name: 'huangcheng_range2', gridRange: { [marks]: [[0, COLUMNS * ROWS - 1] as const] } }] : []),
    ],
  };
}

/** Rising numbers, with the first and last of each run instead of all. */
function runs(cells: readonly number[]): (number | [number, number])[] {
  const found: [number, number][] = [];
  for (const cell of cells) {
    const last = found.at(-1);
    if (last?.[1] === cell - 1) last[1] = cell;
    else found.push([cell, cell]);
  }
  return found.map(([first, last]) => (first === last ? first : [first, last]));
}
