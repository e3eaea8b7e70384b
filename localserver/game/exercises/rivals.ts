import type { CmdBasePlayer } from '../../../src/netProto/messages';
import type { GameServer } from '../GameServer';
import { basePlayerOf } from '../speakers';
import type { Store } from '../Store';
import { BIRTH_ZONE, HEIGHT, originOf, WIDTH } from '../world/land';
import { CITY, playerOf } from '../world/things';
import { worldOf } from '../world/World';

/** Those who exercise, though nobody plays them: all who live where players begin, and next to it. */
export function rivalsOn(game: GameServer): CmdBasePlayer[] {
  const world = worldOf(game);
  const { x, y } = originOf(BIRTH_ZONE);
  const played = new Set(world.roles.map(({ id }) => id));
  return world
    .within({ minX: x, minY: y, maxX: x + 2 * WIDTH - 1, maxY: y + HEIGHT - 1 })
    .filter(({ id, worldType }) => worldType === CITY && !played.has(id))
    .map((city) => playerOf(city)!.cmdBasePlayer as CmdBasePlayer);
}

interface Ranked {
  readonly player: CmdBasePlayer;
  readonly score: number;
}

/** Whoever has a score, the best first: rivals, and those who play here. */
export function ladderOf(
  game: GameServer,
  scoreOf: (rival: CmdBasePlayer) => number,
  ownScoreOf: (store: Store) => number | undefined,
): Ranked[] {
  const own = worldOf(game).roles.flatMap((role) => {
    const score = ownScoreOf(role.store);
    return score === undefined ? [] : [{ player: basePlayerOf(role), score }];
  });
  return [...rivalsOn(game).map((player) => ({ player, score: scoreOf(player) })), ...own].sort((a, b) => b.score - a.score);
}

/** With their places, as lists of rankings have them. */
export const placed = (ladder: readonly Ranked[]) =>
  ladder.map(({ player, score }, i) => ({
    score,
    player,
    cmdRankingListPlayerLevelInfo: {
      cmdRankPlayerInfo: {
        id: player.id,
        name: player.name,
        img: player.img,
        zoneId: 1,
        ranking: i + 1,
        headFrame: player.headFrameRefId,
      },
      level: player.level,
    },
  }));

/** -1 for whoever has none. */
export const placeOf = (ladder: readonly Ranked[], id: bigint): number =>
  ladder.findIndex(({ player }) => player.id === id) + 1 || -1;

/** One page, the first being 1. */
export const pageOf = <T>(rows: readonly T[], { page, pageSize }: { readonly page: number; readonly pageSize: number }): T[] =>
  rows.slice((page - 1) * pageSize, page * pageSize);
