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

/** All that the levels of a type of technologies have brought so far. */
export const effectsOf = (store: Store, type: number): Effect[] =>
  bringing
    .filter(({ id, level }) => techs.get(id)!.type === type && level <= techLevel(store, id))
    .flatMap(({ effect = [] }) => effect);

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

/** What the parts do that soldiers carry. Some are for all types. */
export function partsHelp(store: Store): Helper {
  const helps: Amounts = new Map();
  const helpsType = new Map<number, Amounts>();
  for (const { refId = 0 } of store.rows('CmdSoldierCompomentSite')) {
    const { attribute = [], soldierType = 0 } = parts.get(refId) ?? {};
    for (const { number, refId: id } of attribute)
      if (soldierType > 0) addToType(helpsType, soldierType, id, number);
      else addTo(helps, id, number);
  }
  return { helps, helpsType };
}
