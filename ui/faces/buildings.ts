import { clip, column, image, part, picture, view } from '../blocks';
import type { Clip, Package, Picture, Piece, View } from '../blocks';
import life from './life.json';

/** Buildings that are merged have a picture for each level, all others one for each era. */
const MERGED = ['barracks', 'machineFactory', 'airBase', 'dwelling', 'harvester'];
const SINGLE = [
  'soldierCamp',
  'machineYard',
  'airfield',
  'repairWorks',
  'headquarters',
  'commandCollege',
  'arena',
  'warHall',
  'expeditionBase',
  'academy',
  'bank',
  'gemMine',
  'forge',
  'museum',
  'skyTower',
  'castle',
];
const LEVELS = Array.from({ length: 20 }, (_, i) => i + 1);
const ERAS = [1, 5, 9, 13, 17];

/** Where the middle of the ground is. */
const [MIDDLE_X, MIDDLE_Y] = [128, 96];

/** How a wheel that stands upright and looks to the lower left is seen: its circle becomes a leaning oval. */
const UPRIGHT = { rotation: 53.13, scale: [Math.SQRT2, 0.66] as [number, number] };

const sails = (what: Picture): View =>
  view(
    { moves: { t0: [{ of: '叶', ms: 9000, rotation: [0, 360], ease: 'linear' }] }, always: 't0', calm: true },
    column([picture(what, undefined, { name: '叶' })]),
  );

function building(kind: string, level: number): Piece {
  const owner = `zc_build_${kind}` as const;
  // Each is a thing, its place from the middle of the ground, and its size
  const moving = (life as Record<string, string>)[`${kind}_${level}`]!.split(', ').filter(Boolean);
  return column({ width: 2 * MIDDLE_X, height: 2 * MIDDLE_Y }, [
    picture(`${owner}/${kind}_${level}_calm`, undefined, { pin: {} }),
    ...moving.map((each, i) => {
      const [what, x, y, scale] = each.split(' ') as [string, string, string, string?];
      return column({ width: 0, height: 0, pin: { left: MIDDLE_X + Number(x), top: MIDDLE_Y + Number(y) } }, [
        what.startsWith('sails')
          ? part('', sails(`${owner}/${what}`), { ...UPRIGHT, pin: {} })
          : clip('', `ui://build_ef_common/${what}` as Clip, {
              frame: i * 2,
              scale: scale ? Number(scale) : undefined,
              calm: true,
              pin: {},
            }),
      ]);
    }),
  ]);
}

const buildings = (kind: string, levels: readonly number[]): [name: string, items: Package] => [
  `zc_build_${kind}`,
  Object.fromEntries(levels.map((level) => [`com_${level}`, building(kind, level)])),
];

/** Things that have one look: landmarks, relics, decorations and floors. */
const LANDMARKS = [
  'moneyTree',
  'mysteryBox',
  'rubbish',
  'injuredDragon',
  ...Array.from({ length: 12 }, (_, i) => `relic_${i + 1}`),
  'flowerBed',
  'fountain',
  'lantern',
  'obelisk',
  'bench',
  'well',
  'topiary',
  'cherryTree',
  'archway',
  'pavilion',
  'pond',
  'sundial',
  'snowman',
  'winterTree',
  'pumpkins',
  'redLanterns',
  ...['paving', 'planks', 'mosaic', 'bricks', 'carpet', 'ice'].map((kind) => `floor_${kind}`),
];

export const packages = Object.fromEntries([
  ...MERGED.map((kind) => buildings(kind, LEVELS)),
  ...SINGLE.map((kind) => buildings(kind, ERAS)),
  ['zc_build_landmarks', Object.fromEntries(LANDMARKS.map((kind) => [`com_${kind}`, image(`zc_build_landmarks/${kind}`)]))],
]);
