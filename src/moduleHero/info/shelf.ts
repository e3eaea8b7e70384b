import { Game } from '../../script/Game';
import { OWN } from '../../script/ref/books';
import { FRAGMENT } from '../../script/ref/showGoods';
import { sortBy } from '../../script/utils/sortBy';
import type { SkillBook } from '../../script/ref/rows/heroes';

/** Rarities of which fragments are shown even if the player has none. */
const RARE = [2, 3];

/** A book, or the fragments of one. */
export interface ShelfEntry {
  /** Of the goods. */
  readonly id: number;
  readonly book: SkillBook;
  readonly isFragment: boolean;
  readonly held: number;
  /** How many make a book, or one of the next level. */
  readonly needed: number;
}

/** The player's books of a type, the best first; of those that belong to single heroes, `hero` leaves his. */
export function booksOf(type: number, hero?: number): ShelfEntry[] {
  const needed = settingOf('bookNextLevelConsume');
  const { RefSkill, RefSkillBook } = Game.RefMgr;
  const entries = Game.ModelMgr.ModelSkill.getTlBook().flatMap(({ number: held, refId: id }): ShelfEntry[] => {
    const book = RefSkillBook.getData(id, false);
    const isShown = held > 0 && book?.type === type && (type !== OWN || !hero || book.heroRefId === hero);
    return isShown ? [{ id, book, isFragment: false, held, needed }] : [];
  });
  return sortBy(entries, ({ book, id }) => [-(RefSkill.getData(book.skillRefId)?.fightPower ?? 0), id]);
}

/** What such books can be made of, what the player has most of first. */
export function fragmentsOf(type: number, hero?: number): ShelfEntry[] {
  const { RefSkillBookHero, RefSkillBookType } = Game.RefMgr;
  const own = type === OWN && hero ? RefSkillBookHero.getData({ type, heroRefId: hero, level: 1 }, false) : undefined;
  const all = RARE.flatMap((rare) => RefSkillBookType.get({ type, rare, level: 1 }, false) ?? []).map(({ data }) => data);
  const needed = settingOf('bookResolveFragment');
  const entries = (type === OWN && hero ? (own ? [own] : []) : all).map((book): ShelfEntry => {
    const id = book.id + FRAGMENT;
    return { id, book, isFragment: true, held: Game.ModelMgr.ModelItem.getBookCountById(id, true), needed };
  });
  return sortBy(entries, ({ held }) => [-held]);
}

const settingOf = (key: 'bookNextLevelConsume' | 'bookResolveFragment'): number =>
  Game.RefMgr.RefGameConfig.setting(key) ?? Infinity;
