import { GoodsType, typeOf } from '../../../src/script/ref/goodsTypes';
import { mergeAll } from '../../../src/script/ref/mergeAll';
import type { GoodsList, ItemCompose } from '../../../src/script/ref/rows/goods';
import { rowsOf } from '../../tables';
import { grant, held, reward, take, told } from '../goods';
import { keyed, lacking, Refusal } from '../requests';
import type { Store } from '../Store';

const rows = new Map(rowsOf<ItemCompose>('itemCompose').map((row) => [row.id, row]));
/** How many made each thing. */
const made = new Map([...rows.values()].map(({ composeRefId, number }) => [composeRefId, number]));

const cacheOf = (refId: number) => (typeOf(refId) === GoodsType.soldierCompoment ? 'CmdSoldierCompoment' : 'CmdItem');

/** Makes so many better ones of a kind of items, decorations or parts of soldiers. */
export function merge(store: Store, refId: number, count: number): ReturnType<typeof told> {
  const { composeRefId, number = 0 } = rows.get(refId) ?? {};
  if (!composeRefId || count < 1) throw new Refusal(keyed('no_such'));
  take(store, cacheOf(refId), refId, number * count);
  return reward(store, [{ refId: composeRefId, number: count }]);
}

/** Gives back what the items were made of. */
export function takeApart(store: Store, refId: number, count: number): ReturnType<typeof told> {
  const { resolveRefId } = rows.get(refId) ?? {};
  if (!resolveRefId) throw new Refusal(keyed('no_such'));
  take(store, 'CmdItem', refId, count);
  return reward(store, [{ refId: resolveRefId, number: (made.get(refId) ?? 1) * count }]);
}

/** Merges all of some kinds, and of what they become. */
export function mergeKinds(store: Store, refIds: readonly number[]): ReturnType<typeof told> {
  const kinds = new Set<number>();
  for (const refId of refIds)
    for (let id: number | undefined = refId; id && !kinds.has(id); id = rows.get(id)?.composeRefId) kinds.add(id);
  const stock: GoodsList = [...kinds].map((refId) => ({ refId, number: held(store, refId, cacheOf(refId)) }));
  const merges = mergeAll(stock, (refId) => rows.get(refId));
  if (!merges.used.length) throw new Refusal(lacking(refIds[0] ?? 0));
  for (const { refId, number } of merges.used) take(store, cacheOf(refId), refId, number);
  grant(store, merges.made);
  return told(merges.made);
}
