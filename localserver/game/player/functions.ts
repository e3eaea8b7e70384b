import type { LimitCondition } from '../../../src/script/ref/rows/player';
import { rowsOf } from '../../tables';
import type { Store } from '../Store';

const functions = rowsOf<{ key: string; condition: readonly LimitCondition[] }>('functionLimit');

/** Level of players from which on they have a function. */
export const levelFor = (key: string): number => functions.find((each) => each.key === key)!.condition[0]!.number;

/** Counts for players who have a function. */
export const having =
  (key: string, count: (store: Store) => number) =>
  (store: Store): number =>
    store.get('CmdPlayer')!.level < levelFor(key) ? 0 : count(store);
