import type { ItemContent, RandomGoods } from './rows/goods';

/** Something that may come. All chances of a draw are 1 together. */
interface Likely {
  readonly chance: number;
}

/** Goods in an amount between two bounds, each as likely as the others. */
export interface Find extends Likely {
  readonly refId: number;
  readonly least: number;
  readonly most: number;
}

/** What a box may hold besides what is certain: one of these. */
export const findsOf = (contents: readonly ItemContent[]): Find[] =>
  contents.map(({ randomNum: [least, most], refId }) => ({ refId, least, most, chance: 1 / contents.length }));

/** Those of the highest quality, of which some boxes promise one. */
export function bestOf(contents: readonly ItemContent[], qualityOf: (refId: number) => number): ItemContent[] {
  const best = Math.max(...contents.map(({ refId }) => qualityOf(refId)));
  return contents.filter(({ refId }) => qualityOf(refId) === best);
}

/** The amounts in which something certain may come. */
export function amountsIn({
  number,
  randomNum: [least, most] = [number, number],
  randomNumMap = {},
  refId,
}: RandomGoods): Find[] {
  const amounts = Object.entries(randomNumMap);
  const all = amounts.reduce((sum, [, weight]) => sum + weight, 0);
  if (!all) return [{ refId, least, most, chance: 1 }];
  return amounts.map(([amount, weight]) => ({ refId, least: Number(amount), most: Number(amount), chance: weight / all }));
}

/** One of them. */
export function drawn<T extends Likely>(all: readonly T[]): T | undefined {
  let left = Math.random();
  return all.find(({ chance }) => (left -= chance) < 0) ?? all.at(-1);
}
