import { image, standing } from '../blocks';
import type { Package, Picture } from '../blocks';

/** They breathe. */
const CREATURES = [
  'jungle',
  'primitive_monster',
  'boss',
  'myth_benevolent',
  'magic_dragon',
  'olbitherium',
  'guardian',
  'lantern_envoy',
  'dragon_boat_envoy',
  'santa_claus',
  'halloween_ghost',
];
/** They stand on the map as they do in battles. */
const FIGHTERS = ['brute', 'witch', 'dragon'];
const OBJECTS = [
  'player',
  'player_skin_long',
  'player_skin_nanguachengbao',
  ...[1, 2, 3, 4, 5, 6].map((size) => `city_${size}`),
  ...['river', 'lanterns', 'sand', 'school', 'gingerbread', 'starTree', 'frostTree', 'fireworks'].map((look) => `city_${look}`),
  ...['gold', 'supplies', 'oil'].flatMap((field) => [field, `${field}_building`, `${field}_build`]),
  'major_city',
  'major_city_building',
  ...['tower', 'hold', 'citadel'].flatMap((kind) => [`major_city_${kind}`, `major_city_${kind}_building`]),
  'league_zone',
  'league_zone_building',
  'league_zone_halloween',
  'league_zone_halloweenLight',
  'capital',
  ...[1, 2, 3, 4].map((side) => `launch_town_${side}`),
  'refugee',
  'treasure',
  'lost_land',
];

const pictureOf = (name: string, picture: string) => `sj_build_${name}/${picture}` as const;

/** The pictures by what their components are called. */
const object = (name: string, pictures: Record<string, string>): [name: string, items: Package] => [
  `sj_build_${name}`,
  Object.fromEntries(Object.entries(pictures).map(([key, picture]) => [key, image(pictureOf(name, picture))])),
];

/** Forts look as their state is, and melons grow. */
export const packages = Object.fromEntries([
  ...OBJECTS.map((kind) => object(kind, { com_1: kind })),
  ...CREATURES.map((kind) => [`sj_build_${kind}`, { com_1: standing(pictureOf(kind, kind), 1300, 1.025) }]),
  ...FIGHTERS.map((kind) => [`sj_build_${kind}`, { com_1: standing(`sj_build_${kind}/${kind}_1_0` as Picture, 1300, 1.025) }]),
  ...[1, 2, 3, 4].map((fort) => {
    const name = `battle_fort${fort}`;
    return object(name, { com_0: `${name}_0`, com_1: `${name}_1`, com_2: `${name}_2` });
  }),
  object('watermelon', { com_01: 'watermelon01', com_02: 'watermelon02', com_03: 'watermelon03', com_04: 'watermelon04' }),
]) as Record<string, Package>;
