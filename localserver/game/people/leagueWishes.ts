import type { GameServer } from '../GameServer';

/** Somebody asks his league for what one of his technologies takes. */
export interface Wish {
  readonly league: bigint;
  readonly player: bigint;
  readonly tech: number;
  /** That the technology had then. */
  readonly level: number;
  /** Helps that he may get, and who has given one. */
  readonly most: number;
  readonly helpers: Set<bigint>;
  /** He has taken it back. */
  isOver: boolean;
}

const wishes = new WeakMap<GameServer, Wish[]>();

/** All of a server, the oldest first. */
export function wishesOf(game: GameServer): Wish[] {
  const all = wishes.get(game) ?? [];
  wishes.set(game, all);
  return all;
}

export const isOpen = ({ helpers, isOver, most }: Wish): boolean => !isOver && helpers.size < most;

export const wishesIn = (game: GameServer, league: bigint): Wish[] =>
  wishesOf(game).filter((wish) => wish.league === league && isOpen(wish));

/** Those that somebody can still help with. */
export const wishesFor = (game: GameServer, helper: bigint, league: bigint): Wish[] =>
  wishesIn(game, league).filter(({ helpers, player }) => player !== helper && !helpers.has(helper));
