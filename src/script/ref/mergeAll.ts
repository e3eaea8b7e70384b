import type { Goods, GoodsList, ItemCompose } from './rows/goods';
import { addTo } from '../utils/addTo';

export interface Merges {
  readonly used: readonly Goods[];
  readonly made: readonly Goods[];
}

/** Merges all that can be, also what that makes, and tells what there is less of in the end, and what there is more of. */
export function mergeAll(stock: GoodsList, rowOf: (refId: number) => ItemCompose | undefined): Merges {
  const held = new Map<number, number>();
  const before = new Map<number, number>();
  const merge = (refId: number): void => {
    const { composeRefId, number = Infinity } = rowOf(refId) ?? {};
    const made = Math.floor(held.get(refId)! / number);
    if (!composeRefId || !made) return;
    addTo(held, refId, -made * number);
    addTo(held, composeRefId, made);
    merge(composeRefId);
  };
  for (const { refId, number } of stock) addTo(held, refId, number);
  for (const [refId, number] of held) before.set(refId, number);
  for (const refId of before.keys()) merge(refId);
  const changes = [...held].map(([refId, number]) => ({ refId, number: number - (before.get(refId) ?? 0) }));
  return {
    used: changes.filter(({ number }) => number < 0).map(({ refId, number }) => ({ refId, number: -number })),
    made: changes.filter(({ number }) => number > 0),
  };
}
