import type { Goods, GoodsList } from './rows/goods';

/** Equal goods together. */
export function sumOf(goods: GoodsList): Goods[] {
  const numbers = new Map<number, number>();
  for (const { refId, number } of goods) numbers.set(refId, (numbers.get(refId) ?? 0) + number);
  return [...numbers].map(([refId, number]) => ({ refId, number }));
}
