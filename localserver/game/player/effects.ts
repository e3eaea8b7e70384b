import type { SoldierCompoment } from '../../../src/script/ref/rows/army';
import type { Effect } from '../../../src/script/ref/rows/effects';
import type { Tech, TechLevel } from '../../../src/script/ref/rows/technology';
import { addTo } from '../../../src/script/utils/addTo';
import { rowsOf } from '../../tables';
import type { Helper } from '../fights/captains';
import type { Store } from '../Store';

/** Types of technologies. */
export const DEVELOPMENT = 1;
export const COUNTERS = 2;

/** Types of effects: attributes of soldiers, and damage to a type of them, where `subType` 12 is what type 1 does to 2. */
const ATTRIBUTE = 5;
const AGAINST = 6;

export const techs = new Map(rowsOf<Tech>('tech').map((tech) => [tech.id, tech]));
const bringing = rowsOf<TechLevel>('techLevel').filter(({ effect }) => effect?.length);
const parts = new Map(rowsOf<SoldierCompoment>('soldierCompoment').map((part) => [part.id, part]));

export const techLevel = (store: Store, id: number): number =>
  store.get('CmdTech', String(id))?.level ?? techs.get(id)?.initLevel ?? 0;

/** All that a type of technologies brings to whoever has these levels. */
export const effectsAt = (type: number, levelOf: (id: number) => number): Effect[] =>
  bringing.filter(({ id, level }) => techs.get(id)!.type === type && level <= levelOf(id)).flatMap(({ effect = [] }) => effect);

/** All that their levels have brought a player so far. */
export const effectsOf = (store: Store, type: number): Effect[] => effectsAt(type, (id) => techLevel(store, id));

type Amounts = Map<number, number>;

function addToType(to: Map<number, Amounts>, type: number, key: number, number: number): void {
  to.set(type, addTo(to.get(type) ?? new Map<number, number>(), key, number));
}

/** What effects do for all armies of a player. */
export function armyHelp(effects: readonly Effect[]): Helper {
  const helps: Amounts = new Map();
  const against = new Map<number, Amounts>();
  for (const { number, subType, type } of effects)
    if (type === ATTRIBUTE) addTo(helps, subType, number);
    else if (type === AGAINST) addToType(against, Math.floor(subType / 10), subType % 10, number);
  return { helps, against };
}

/** What parts do that soldiers carry. Some are for all types. */
export function helpOfParts(ids: readonly number[]): Helper {
  const helps: Amounts = new Map();
  const helpsType = new Map<number, Amounts>();
  for (const part of ids) {
    const { attribute = [], soldierType = 0 } = parts.get(part) ?? {};
    for (const { number, refId: id } of attribute)
      if (soldierType > 0) addToType(helpsType, soldierType, id, number);
      else addTo(helps, id, number);
  }
  return { helps, helpsType };
}

export const partsHelp = (store: Store): Helper => helpOfParts(store.rows('CmdSoldierCompomentSite').map(({ refId }) => refId));
