import type { CmdBasePlayer } from '../../../src/netProto/messages';
import type { Role } from '../../accounts';
import type { GameServer } from '../GameServer';
import { bestFirst, placeOf, rankRow } from './ranks';
import type { Ranked } from './ranks';
import { registerOf } from '../people/register';
import { basePlayerOf } from '../people/speakers';
import type { Store } from '../Store';
import { BIRTH_ZONE } from '../world/land';

/** Those who exercise, though nobody plays them: all who live where players begin, and next to it. */
export const rivalsOn = (game: GameServer): CmdBasePlayer[] =>
  registerOf(game)
    .livingIn(BIRTH_ZONE, BIRTH_ZONE + 1)
    .map(({ player }) => player);

/** Whoever has a score, the best first: rivals, and those who play here. */
export function ladderOf(
  game: GameServer,
  scoreOf: (rival: CmdBasePlayer) => number,
  ownScoreOf: (store: Store) => number | undefined,
): Ranked[] {
  const own = game.roles.flatMap((role) => {
    const score = ownScoreOf(role.store);
    return score === undefined ? [] : [{ player: basePlayerOf(role), score }];
  });
  return bestFirst([...rivalsOn(game).map((player) => ({ player, score: scoreOf(player) })), ...own]);
}

/** With their places, as lists of rankings have them. */
export const placed = (game: GameServer, ladder: readonly Ranked[]) =>
  ladder.map(({ player, score }, i) => ({
    score,
    player,
    cmdRankingListPlayerLevelInfo: { cmdRankPlayerInfo: rankRow(game, player, i + 1), level: player.level },
  }));

/** -1 for whoever has none. */
export const ownPlace = (ladder: readonly Ranked[], { id }: Role): number => placeOf(ladder, id) || -1;
