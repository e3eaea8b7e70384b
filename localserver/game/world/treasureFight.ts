import type { CmdActivityTreasureInfoRspMsg } from '../../../src/netProto/messages';
import type { TreasureConfig } from '../../../src/script/ref/rows/activities';
import type { Sent } from '../../../src/script/net/messages';
import { now } from '../../protocol';
import { settingsIn } from '../../tables';
import { DAY, dayOf, HOUR, midnight } from '../calendar';
import { votedTime, voteInfo } from '../capital/votes';
import type { GameServer } from '../GameServer';

const { keepHour } = settingsIn<TreasureConfig>('treasureConfig');

/** The day and hour of the last one that has begun. */
interface Begun {
  readonly day: number;
  readonly hour: number;
}
const begun = new WeakMap<GameServer, Begun>();

/** Today's, which later votes don't move any more once it has begun. */
function fightOf(game: GameServer): { readonly hour: number; readonly start: number; readonly end: number } {
  const day = dayOf(now());
  const last = begun.get(game);
  const { hour } = last?.day === day ? last : votedTime(game, 'treasure');
  const start = midnight(day) + hour * HOUR;
  if (now() >= start) begun.set(game, { day, hour });
  return { hour, start, end: start + keepHour * HOUR };
}

/** Whether players fight for the dragon's treasure now. */
export function isTreasureThere(game: GameServer): boolean {
  const { end, start } = fightOf(game);
  return start <= now() && now() < end;
}

/** When they do so the next time, or since when they do. */
export function nextTreasure(game: GameServer): number {
  const { end, start } = fightOf(game);
  return now() < end ? start : midnight(dayOf(now()) + 1) + votedTime(game, 'treasure').hour * HOUR;
}

export function tellTreasure(game: GameServer): Sent<CmdActivityTreasureInfoRspMsg> {
  const startTime = midnight(dayOf(now()));
  const { end, hour } = fightOf(game);
  const { vote, voteType, hour: next } = voteInfo(game, 'treasure');
  const isThere = isTreasureThere(game);
  const isOver = now() >= end;
  return {
    cmdActivityTime: { startTime, endTime: startTime + DAY },
    vote: vote && !isThere,
    voteType,
    hour: isOver ? next : hour,
    end: isOver,
  };
}
