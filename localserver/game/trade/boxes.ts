import { amountsIn, bestOf, drawn, findsOf } from '../../../src/script/ref/odds';
import type { Find } from '../../../src/script/ref/odds';
import type { Goods, GoodsList, Item, ItemContent, ItemTreasure } from '../../../src/script/ref/rows/goods';
import { sumOf } from '../../../src/script/ref/sumOf';
import { rowsOf } from '../../tables';
import { lasting } from '../daily';
import type { Store } from '../Store';

export const items = new Map(
  ['itemDaoJu', 'itemSoldier', 'itemBuilding', 'item3'].flatMap((table) => rowsOf<Item>(table)).map((item) => [item.id, item]),
);
const boxes = new Map(rowsOf<ItemTreasure>('itemTreasure').map((box) => [box.id, box]));
const contents = rowsOf<ItemContent>('itemTreasurePro');

/** Openings until the best of a box is certain, by box. */
const promises = lasting(() => new Map<number, number>());

export const isBox = (id: number): boolean => boxes.has(id);

/** 0 for a box that promises nothing. */
export function openingsLeft(store: Store, id: number): number {
  return promises(store).get(id) ?? boxes.get(id)?.certainlyRewardNum ?? 0;
}

/** What is certain, and one thing of all that there may be. */
export function openBox(store: Store, id: number): readonly Goods[] {
  const { certainlyRewardNum, fixedReward } = boxes.get(id)!;
  const left = openingsLeft(store, id) - 1;
  if (certainlyRewardNum) promises(store).set(id, left || certainlyRewardNum);
  const all = contents.filter(({ treasure }) => treasure === id);
  const found = drawn(findsOf(left ? all : bestOf(all, qualityOf)));
  return [...fixedReward.map((goods) => drawn(amountsIn(goods))!), ...(found ? [found] : [])].map(amountOf);
}

const qualityOf = (refId: number): number => items.get(refId)?.quality ?? 0;

const amountOf = ({ least, most, refId }: Find): Goods => ({
  refId,
  number: least + Math.floor(Math.random() * (most - least + 1)),
});

/** What opening something several times brings, equal goods together. */
export const openSeveral = (count: number, open: () => GoodsList): GoodsList => sumOf(Array.from({ length: count }, open).flat());

export const pick = <T>(all: readonly T[]): T | undefined => all[Math.floor(Math.random() * all.length)];
