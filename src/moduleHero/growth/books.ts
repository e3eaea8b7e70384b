import { Game } from '../../script/Game';
import { grow } from '../../script/ref/heroGrowth';
import type { Grown } from '../../script/ref/heroGrowth';
import type { CmdHero } from '../../netProto/messages';
import type { Goods, Item } from '../../script/ref/rows/goods';

const BOOK = 'yingxiongjingyanshu';

/** All kinds of books that give heroes experience, whether the player has some or not. */
export const allBooks = (): Item[] =>
  Game.RefMgr.RefItemDaoJu.getTlRef()
    .map(({ data }) => data)
    .filter(({ type }) => type === BOOK);

/** Experience that one gives. */
export const expOf = ({ effect }: Item): number => effect?.[0]?.number ?? 0;

export const heldOf = ({ id }: Item): number => Game.ModelMgr.ModelItem.getItemCountById(id);

export const isHighest = ({ level, quality }: CmdHero): boolean =>
  !Game.RefMgr.RefHeroLevel.getData({ level: level + 1, quality }, false);

export interface BookPlan extends Grown {
  /** Books that it takes. */
  readonly books: readonly Goods[];
}

/** How high all the player's books can take a hero. Of the last kind there may be more than he needs. */
export function planBooks(hero: CmdHero): BookPlan {
  const held = allBooks().filter((book) => heldOf(book) > 0);
  const given = held.reduce((sum, book) => sum + expOf(book) * heldOf(book), 0);
  const stepTo = (level: number): number | undefined =>
    Game.RefMgr.RefHeroLevel.getData({ level, quality: hero.quality }, false)?.exp;
  const { exp, level, used } = grow(hero, given, Game.ModelMgr.ModelHero.getLevelLimit(hero), stepTo);
  const books: Goods[] = [];
  let rest = used;
  for (const book of held) {
    const number = Math.min(heldOf(book), Math.ceil(rest / expOf(book)));
    rest -= number * expOf(book);
    if (number > 0) books.push({ refId: book.id, number });
  }
  return { level, exp, books };
}
