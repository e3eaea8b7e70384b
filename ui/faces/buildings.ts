import { image } from '../blocks';
import type { Package } from '../blocks';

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

const building = (kind: string, levels: readonly number[]): [name: string, items: Package] => [
  `zc_build_${kind}`,
  Object.fromEntries(levels.map((level) => [`com_${level}`, image(`zc_build_${kind}/${kind}_${level}`)])),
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
  ...MERGED.map((kind) => building(kind, LEVELS)),
  ...SINGLE.map((kind) => building(kind, ERAS)),
  ['zc_build_landmarks', Object.fromEntries(LANDMARKS.map((kind) => [`com_${kind}`, image(`zc_build_landmarks/${kind}`)]))],
]);
