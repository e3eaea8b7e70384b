import type { HeroBookAttr, SkillBook } from './rows/heroes';

/** Types of skill books: those for all, and those that only one hero can learn. Below are the types of soldiers. */
export const [FOR_ALL, OWN] = [4, 5];

/** The place that takes a hero's own book. */
const OWN_SITE = 2;

/** Books of a level that make one of the next, so it is worth as many of them. */
const WORTH = 3;

/** Whether a place of a hero takes a book. */
export const takesBook = (
  { site, canWerType }: Pick<HeroBookAttr, 'site' | 'canWerType'>,
  { type, heroRefId }: Pick<SkillBook, 'type' | 'heroRefId'>,
  hero: number,
): boolean => (site === OWN_SITE && type !== FOR_ALL ? heroRefId === hero : canWerType.includes(type));

/** What comes of resolving a book, where one of level 1 gives `number`. */
export const resolved = (number: number, level: number): number => number * WORTH ** (Math.max(level, 1) - 1);
