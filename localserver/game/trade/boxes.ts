import type { Goods, GoodsList, Item, ItemTreasure, RandomGoods } from '../../../src/script/ref/rows/goods';
import { sumOf } from '../../../src/script/ref/sumOf';
import { rowsOf } from '../../tables';
import { lasting } from '../daily';
import type { Store } from '../Store';

interface Chance {
  readonly treasure: number;
  readonly refId: number;
  readonly randomNum: readonly [least: number, most: number];
}

export const items = new Map(
  ['itemDaoJu', 'itemSoldier', 'itemBuilding', 'item3'].flatMap((table) => rowsOf<Item>(table)).map((item) => [item.id, item]),
);
const boxes = new Map(rowsOf<ItemTreasure>('itemTreasure').map((box) => [box.id, box]));
const chances = rowsOf<Chance>('itemTreasurePro');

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
  const all = chances.filter(({ treasure }) => treasure === id);
  const found = pick(left ? all : bestOf(all));
  const certain = fixedReward.map(draw);
  if (!found) return certain;
  const [least, most] = found.randomNum;
  return [...certain, { refId: found.refId, number: least + Math.floor(Math.random() * (most - least + 1)) }];
}

/** Of some there may be more: the larger the number behind an amount, the likelier it is. */
function draw({ number, randomNumMap = {}, refId }: RandomGoods): Goods {
  const amounts = Object.entries(randomNumMap).map(([amount, weight]) => [Number(amount), Number(weight)] as const);
  let left = Math.random() * amounts.reduce((sum, [, weight]) => sum + weight, 0);
  const drawn = amounts.find(([, weight]) => (left -= weight) < 0);
  return { refId, number: drawn?.[0] ?? number };
}

/** What opening something several times brings, equal goods together. */
export const openSeveral = (count: number, open: () => GoodsList): GoodsList => sumOf(Array.from({ length: count }, open).flat());

function bestOf(all: readonly Chance[]): readonly Chance[] {
  const qualityOf = ({ refId }: Chance): number => items.get(refId)?.quality ?? 0;
  const best = Math.max(...all.map(qualityOf));
  return all.filter((each) => qualityOf(each) === best);
}

export const pick = <T>(all: readonly T[]): T | undefined => all[Math.floor(Math.random() * all.length)];
