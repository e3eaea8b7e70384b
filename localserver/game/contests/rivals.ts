import type { CmdBasePlayer } from '../../../src/netProto/messages';
import type { Role } from '../../people';
import type { GameServer } from '../GameServer';
import { bestFirst, placeOf, rankRow } from './ranks';
import type { Ranked } from './ranks';
import { basePlayerOf } from '../people/speakers';
import type { Store } from '../Store';
import { BIRTH_ZONE, HEIGHT, originOf, WIDTH } from '../world/land';
import { CITY, playerOf } from '../world/things';
import { worldOf } from '../world/World';

/** Those who exercise, though nobody plays them: all who live where players begin, and next to it. */
export function rivalsOn(game: GameServer): CmdBasePlayer[] {
  const { x, y } = originOf(BIRTH_ZONE);
  const played = new Set(game.roles.map(({ id }) => id));
  return worldOf(game)
    .within({ minX: x, minY: y, maxX: x + 2 * WIDTH - 1, maxY: y + HEIGHT - 1 })
    .filter(({ id, worldType }) => worldType === CITY && !played.has(id))
    .map((city) => playerOf(city)!.cmdBasePlayer as CmdBasePlayer);
}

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
export const placed = (ladder: readonly Ranked[]) =>
  ladder.map(({ player, score }, i) => ({
    score,
    player,
    cmdRankingListPlayerLevelInfo: { cmdRankPlayerInfo: rankRow(player, i + 1), level: player.level },
  }));

/** -1 for whoever has none. */
export const ownPlace = (ladder: readonly Ranked[], { id }: Role): number => placeOf(ladder, id) || -1;
