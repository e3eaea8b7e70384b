import { CmdButtonType } from '../../../src/netProto/CmdInterface';
import type { CmdActivityTreasureInfoRspMsg } from '../../../src/netProto/messages';
import type { TreasureConfig } from '../../../src/script/ref/rows/activities';
import type { Sent } from '../../../src/script/net/messages';
import type { Role } from '../../accounts';
import { now } from '../../protocol';
import { settingsIn } from '../../tables';
import { DAY, dayOf, HOUR, midnight } from '../calendar';
import { votedTime, voteInfo } from '../capital/votes';
import type { GameServer } from '../GameServer';
import type { Session } from '../Session';
import { newGuest } from './guests';
import type { Thing } from './things';
import { GUESTS } from './visits';
import { worldOf } from './World';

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

// ---- On the map ----

/** Treasures that lie near each player's city, and seconds in which the dragon flies by that drops one. */
const MOST = 3;
const FLIGHT = 40;
/** Cells from which it comes and to which it goes. */
const REACH = 12;

const chests = new WeakMap<Role, readonly Thing[]>();

/** Dragons lose treasures near the cities of all who play, one after the other. */
export function dropTreasures(game: GameServer, session: Session): void {
  const { role, store } = session;
  const world = worldOf(game);
  const home = role && world.homeOf(role);
  if (!home) return;
  const { end } = fightOf(game);
  const isThere = isTreasureThere(game);
  const known = chests.get(role) ?? [];
  const left = known.filter((chest) => chest.until! > now() && world.known(chest)?.id === chest.id);
  const fallen = isThere && left.length < MOST ? world.bring({ ...newGuest(GUESTS.treasure), until: end }, home) : undefined;
  if (!isThere && !known.length) return;
  chests.set(role, fallen ? [...left, fallen] : left);
  session.change(() => {
    for (const { id } of known)
      if (!left.some((chest) => chest.id === id)) store.remove('CmdTreasureBox', { gridId: Number(id) }, Number(id));
    store.put(
      'CmdButton',
      { cmdButtonType: CmdButtonType.button_treasure, status: Number(isThere) },
      CmdButtonType.button_treasure,
    );
    if (!fallen) return;
    const { id, x, y } = fallen;
    store.put('CmdTreasureBox', { x, y, gridId: Number(id), status: 1 }, Number(id));
    const line = { startPoint: { x: x - REACH, y }, endPoint: { x: x + REACH, y }, startTime: now(), endTime: now() + FLIGHT };
    store.put('CmdTreasure', { firstCmdTreasureMarchLine: line });
  });
}
