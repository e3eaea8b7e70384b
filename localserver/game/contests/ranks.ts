import type { CmdBasePlayer, CmdRankPlayerInfo } from '../../../src/netProto/messages';
import type { GameServer } from '../GameServer';
import { registerOf } from '../people/register';

/** Somebody who has a place in a list of the best. */
export interface Ranked {
  readonly player: CmdBasePlayer;
  readonly score: number;
}

export const bestFirst = <R extends Pick<Ranked, 'score'>>(all: readonly R[]): R[] => all.toSorted((a, b) => b.score - a.score);

/** As lists of rankings tell of a player. */
export function rankRow(game: GameServer, player: CmdBasePlayer, ranking: number): CmdRankPlayerInfo {
  const { headFrameRefId: headFrame, id, img, name } = player;
  return { id, name, img, headFrame, ranking, zoneId: registerOf(game).find(id)?.zone ?? 0 };
}

/** The place of a player, or 0 if he has none. */
export const placeOf = (ranks: readonly Ranked[], id: bigint): number => ranks.findIndex(({ player }) => player.id === id) + 1;

/** One page, the first being 1. */
export const pageOf = <T>(rows: readonly T[], { page, pageSize }: { readonly page: number; readonly pageSize: number }): T[] =>
  page < 1 || pageSize < 1 ? [] : rows.slice((page - 1) * pageSize, page * pageSize);
