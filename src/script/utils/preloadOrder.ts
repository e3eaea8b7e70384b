import { RefGame } from '../ref/RefGame';

/** What every battle needs besides its soldiers. */
export const BATTLE_PACKAGES = [
  'battle',
  'battleSkill',
  'battleMapBg',
  'skill_common',
  'effect_skill_jinengshifang',
  'effect_skill_huzhao',
  'effect_skill_tip',
  'effect_skill_bingzhongsiwang_01',
  'effect_skill_bingzhongsiwang_02',
];

/** What players see first beyond the city: the shop's first offers, battles and the world. */
export const EARLY_PACKAGES = ['payFirst', 'commonAsyn', ...BATTLE_PACKAGES, 'world'];

/** Pictures of the world's ground: land, and what grows and lies on it. */
export const GROUND_ATLASES = ['img_world_surface.atlas', 'img_world_stone.atlas'].map((name) => RefGame.resPath + name);

/** Where some maps have more of them. Ours needs none. */
export const MORE_GROUND = `${RefGame.resPath}img_shijie_dibiao.atlas`;

/** With the list that leads from tiles to pictures. */
export const WORLD_FILES = [...GROUND_ATLASES, `${RefGame.resPath}mapImageInfo.json`];

/** The lowest rank is fetched first. The first part of a name that is found counts. */
const RANKS: readonly [part: RegExp, rank: number][] = [
  [/[aA]syn/, 200],
  [/common/, 0],
  [/pay/, 10],
  [/soldier_/, 30],
  [/_build/, 50],
  [/skill_/, 60],
  [/effect/, 70],
  [/gm/, 1000],
  [/test/, 1010],
];
const ORDINARY_RANK = 20;

const getSortIndex = (name: string): number => RANKS.find(([part]) => part.test(name))?.[1] ?? ORDINARY_RANK;

/** Where each package belongs; nowhere if it is small, or seldom seen. The first rule that fits counts. */
const GROUPS: readonly [fits: RegExp, group: 'late' | undefined][] = [
  [/^(sj_build|soldier_|zc_build)|checkgame/, undefined],
  [/effect_huodong_xinnian/, 'late'],
  [/^effect_skill|_effect|effect_/, undefined],
  [/[aA]syn/, 'late'],
];

/** What is fetched after the early packages, in this order. */
export function groupPackages(names: readonly string[]): { main: string[]; late: string[] } {
  const groups = { main: [] as string[], late: [] as string[] };
  for (const name of names) {
    const rule = GROUPS.find(([fits]) => fits.test(name));
    const group = rule ? rule[1] : 'main';
    if (group) groups[group].push(name);
  }
  groups.main.sort((a, b) => getSortIndex(a) - getSortIndex(b));
  return groups;
}
