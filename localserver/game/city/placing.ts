import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { rowsOf } from '../../tables';
import { keyed, Refusal } from '../requests';

const items = rowsOf<{ id: number; level: number; effect: GoodsList }>('itemBuilding');

/** The item from which a building or decoration of a level is placed. */
export function itemFor(refId: number, level: number): number {
  const item = items.find((each) => each.effect[0]?.refId === refId && each.level === level);
  if (!item) throw new Refusal(keyed('no_such'));
  return item.id;
}
