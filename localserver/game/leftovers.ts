import type { GoodsList } from '../../src/script/ref/rows/goods';
import { rowsOf } from '../tables';
import { DIAMOND, held, takeItem } from './goods';
import { levelFor } from './player/functions';
import { isRunning } from './running';
import type { Store } from './Store';

type Unclaimed = (store: Store) => GoodsList;

/** What players have earned in each activity and can fetch, by its id. */
const unclaimed = new Map<number, Unclaimed[]>();
/** Goods that only some activity takes. */
const tokens = new Map<number, Set<number>>();

const isToken = new Set(
  rowsOf<{ id: number; type?: string }>('itemDaoJu').flatMap(({ id, type }) => (type === 'huodong' ? id : [])),
);

/** Whether goods are of use in activities only. */
export const isForActivity = (refId: number): boolean => isToken.has(refId);

/** Level from which on players see them. */
const EVENTS = levelFor('world');

const add = <T>(map: Map<number, T>, id: number, begin: () => T): T => map.get(id) ?? map.set(id, begin()).get(id)!;

export const noteUnclaimed = (activityId: number, find: Unclaimed): unknown => add(unclaimed, activityId, () => []).push(find);

export function noteTokens(activityId: number, ids: Iterable<number>): void {
  const all = add(tokens, activityId, () => new Set());
  for (const id of ids) if (isToken.has(id)) all.add(id);
}

/** What no other activity takes that the player has. */
const uselessWithout = (store: Store, activityId: number): ReadonlySet<number> => {
  const others = [...tokens].filter(([id]) => id !== activityId && isRunning(store, id));
  return new Set([...(tokens.get(activityId) ?? [])].filter((refId) => !others.some(([, ids]) => ids.has(refId))));
};

/** Goods that a player takes late: what only activities took that are over is a diamond each. */
export const redeemed = (store: Store, goods: GoodsList): GoodsList =>
  goods.map(({ number, refId }) => {
    const takers = [...tokens].filter(([, ids]) => ids.has(refId));
    const isUseless = takers.length > 0 && !takers.some(([id]) => isRunning(store, id));
    return { refId: isUseless ? DIAMOND : refId, number };
  });

/** Takes what the player has of them. */
const collect = (store: Store, ids: ReadonlySet<number>): GoodsList =>
  [...ids].flatMap((refId) => {
    const number = held(store, refId);
    if (number) takeItem(store, refId, number);
    return number ? [{ refId, number }] : [];
  });

/**
 * To be called before a player loses a run of an activity: answers what he has left there. What only the activity took is a
 * diamond each once it is over.
 */
export function leftoversOf(store: Store, activityId: number, isOver: boolean): GoodsList {
  if (store.get('CmdPlayer')!.level < EVENTS) return [];
  const useless: ReadonlySet<number> = isOver ? uselessWithout(store, activityId) : new Set();
  const left = [...(unclaimed.get(activityId) ?? []).flatMap((find) => find(store)), ...collect(store, useless)];
  return left.map(({ number, refId }) => ({ refId: useless.has(refId) ? DIAMOND : refId, number }));
}
