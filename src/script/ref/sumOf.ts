/*
 * Merges goods that share a `refId` into new entries, in the order in which each id first appears.
 */
import type { Goods, GoodsList } from './rows/goods';
import { addTo } from '../utils/addTo';

/** Equal goods together. */
export function sumOf(goods: GoodsList): Goods[] {
  const numbers = new Map<number, number>();
  for (const { refId, number } of goods) addTo(numbers, refId, number);
  return [...numbers].map(([refId, number]) => ({ refId, number }));
}
