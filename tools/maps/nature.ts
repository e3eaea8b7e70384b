import type { Land } from '../../src/moduleWorld/world/tile/paint';

/** What a zone is like. Amounts are between 0 and 1. */
export interface Climate {
  readonly water: number;
  readonly wood: number;
  readonly rock: number;
  /** Lies over the meadow from one side of the world to the other. */
  readonly cover?: 'desert' | 'snow';
  /** No city can be shielded there. */
  readonly danger?: true;
}

/** By the numbers of their files. */
export const CLIMATES: Readonly<Record<number, Climate>> = {
  1: { water: 0.35, wood: 0.5, rock: 0.45, cover: 'snow' },
  2: { water: 0.4, wood: 0.5, rock: 0.3 },
  3: { water: 0.25, wood: 0.25, rock: 0.45, cover: 'desert' },
  4: { water: 0.25, wood: 0.35, rock: 0.15, danger: true },
};

/** What grows and lies on land. All but the small things are obstacles. */
export interface Nature {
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
    ['flowers_0', 0.04],
    ['flowers_1', 0.04],
    ['flowers_2', 0.04],
    ['flowers_3', 0.04],
    ['grass_0', 0.05],
    ['grass_1', 0.04],
    ['bush', 0.04],
    ['stones_0', 0.01],
    ['stones_1', 0.02],
  ],
};

export const NATURE: Readonly<Record<Exclude<Land, 'water'>, Nature>> = {
  meadow: GREEN,
  forest: {
    ...GREEN,
    small: [
      ['mushrooms', 0.04],
      ['stump', 0.04],
      ['bush', 0.06],
      ['grass_0', 0.06],
      ['grass_1', 0.05],
      ['flowers_2', 0.03],
    ],
  },
  snow: {
    trees: ['snowPines_0', 'snowPines_1'],
    rocks: ['mountain_0', 'mountain_1', 'mountain_2', 'rocks_0'],
    lone: ['snowPines_0', 'snowPines_1'],
    small: [
      ['firs', 0.04],
      ['snowBush', 0.04],
      ['snowStones', 0.04],
      ['iceGrass', 0.08],
    ],
  },
  desert: {
    trees: ['palms_0', 'palms_1'],
    rocks: ['redRocks_0', 'redRocks_1', 'mesa_0', 'mesa_1'],
    lone: ['palms_0', 'redRocks_1'],
    small: [
      ['cacti', 0.05],
      ['dryGrass', 0.08],
      ['pebbles', 0.04],
      ['bones', 0.01],
    ],
  },
};
