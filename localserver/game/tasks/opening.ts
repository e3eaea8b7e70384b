import type { Task } from '../../../src/script/ref/rows/tasks';
import type { TimeChange } from '../../../src/script/ref/rows/tasks';
import type { BaseMassOpen } from '../../../src/script/ref/rows/town';
import { rowsOf } from '../../tables';
import { findBuilding } from '../city/buildings';
import { isWounded } from '../city/wounded';
import { levelFor } from '../player/functions';
import { leagueOf } from '../people/leagues';
import type { Store } from '../Store';
import { keyOfCondition } from './progress';

/** Functions without which players can't do something, by the keys of conditions. */
const functions: Readonly<Record<string, string>> = {
  exercise_attack: 'grenyanxi',
  hero_level_up: 'hero',
  hero_recruit: 'hero',
  hero_star_up: 'hero',
  jungle_win: 'world',
  league_help: 'league',
  league_join: 'league',
  primitive_monster_attack: 'honghuangjushou',
  resfield_collect: 'world',
  soldier_fix: 'world',
  tech_level_up: 'keyanzhongxin_guide',
  compoment_up: 'qianghuabujian',
};

/** And buildings, which come with land. */
const buildings: Readonly<Record<string, string>> = {
  equip_make: 'duanzaochang',
  tech_level_up: 'keyanzhongxin',
  exercise_attack: 'zanzhengdating',
  tower_win: 'tongtianta',
  trail_win: 'shilianchang',
};

const isMember = (store: Store): boolean => !!leagueOf(store);
const states: Readonly<Record<string, (store: Store) => boolean>> = {
  league_help: isMember,
  primitive_monster_attack: isMember,
  // Whoever only wins has nobody to repair
  soldier_fix: (store) => store.rows('CmdSoldier').some(isWounded),
};

const eras = new Map(rowsOf<TimeChange>('timeChange').map(({ id, needLevel }) => [id, needLevel]));
/** Levels that plots ask for, in the order in which they open. The first one is there from the beginning. */
const plots = rowsOf<BaseMassOpen>('baseMassOpen').map(({ condition }) => condition ?? 0);

/** The level from which on players can do so much of something. */
function neededFor(key: string, number: number): number {
  if (key === 'mass_open') return plots[number] ?? 0;
  if (key === 'social_times') return eras.get(number) ?? 0;
  return functions[key] ? levelFor(functions[key]) : 0;
}

/** Whether the player can do all that a task asks for. */
export const isOpen = (store: Store, { completeCondition }: Pick<Task, 'completeCondition'>): boolean =>
  completeCondition.every(({ number, type }) => {
    const key = keyOfCondition(type);
    const isThere = (!buildings[key] || !!findBuilding(store, buildings[key])) && (states[key]?.(store) ?? true);
    return isThere && store.get('CmdPlayer')!.level >= neededFor(key, number);
  });
