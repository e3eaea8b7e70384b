import type { Effect } from '../../../src/script/ref/rows/effects';
import { adornmentEffects } from '../city/adornment';
import type { Helper } from '../fights/captains';
import type { Store } from '../Store';
import { armyHelp } from './effects';

/** What strengthens a player besides his heroes, such as the research of his league. */
export interface Support {
  readonly effects: readonly Effect[];
  /** What it does for all his soldiers. */
  readonly army?: Helper;
  /** And besides for those who defend his city. */
  readonly guard?: Helper;
}

const supports = new WeakMap<Store, Map<string, Support>>();

/** What adorns the city is looked at anew each time, since some of it doesn't last. */
function adornment(store: Store): Support {
  const effects = adornmentEffects(store);
  return { effects, army: armyHelp(effects) };
}

const allOf = (store: Store): Support[] => [...(supports.get(store)?.values() ?? []), adornment(store)];

/** Each source has one, which takes the place of its former one. */
export function setSupport(store: Store, source: string, support: Support): void {
  supports.set(store, new Map([...(supports.get(store) ?? []), [source, support]]));
}

export const supportFrom = (store: Store, source: string): Support | undefined => supports.get(store)?.get(source);

/** All that helps soldiers of a player besides their heroes. */
export const standingHelp = (store: Store, isAtHome = false): Helper[] =>
  allOf(store).flatMap(({ army, guard }) => [army ?? [], (isAtHome && guard) || []].flat());

/** The sum of all effects of a kind. */
export const effectOf = (store: Store, type: number, subType: number): number =>
  allOf(store)
    .flatMap(({ effects }) => effects)
    .reduce((sum, each) => sum + (each.type === type && each.subType === subType ? each.number : 0), 0);
