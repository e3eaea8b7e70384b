import { CmdButtonType } from '../../../src/netProto/CmdInterface';
import type { CmdActivityTreasureInfoRspMsg } from '../../../src/netProto/messages';
import type { TreasureConfig } from '../../../src/script/ref/rows/activities';
import type { Sent } from '../../../src/script/net/messages';
import type { Role } from '../../accounts';
import { now } from '../../protocol';
import { settingsIn } from '../../tables';
import { DAY, dayOf, HOUR, midnight } from '../calendar';
import { battleAt, voteInfo } from '../capital/votes';
import type { GameServer } from '../GameServer';
import type { Session } from '../Session';
import type { Store } from '../Store';
import { newGuest } from './guests';
import type { Thing } from './things';
import { GUESTS } from './visits';
import { worldOf } from './World';
import type { World } from './World';

const { keepHour } = settingsIn<TreasureConfig>('treasureConfig');

/** When dragons come today, and when the last of their treasures are gone. */
function fightOf(game: GameServer): { readonly start: number; readonly end: number } {
  const start = battleAt(game, 'treasure');
  return { start, end: start + keepHour * HOUR };
}

/** Whether players fight for the dragon's treasure now. */
export function isTreasureThere(game: GameServer): boolean {
  const { end, start } = fightOf(game);
  return start <= now() && now() < end;
}

/** When they do so the next time, or since when they do. */
export function nextTreasure(game: GameServer): number {
  const { end, start } = fightOf(game);
  return now() < end ? start : start + DAY;
}

export function tellTreasure(game: GameServer): Sent<CmdActivityTreasureInfoRspMsg> {
  const startTime = midnight(dayOf(now()));
  const { hour, vote, voteType } = voteInfo(game, 'treasure');
  return {
    cmdActivityTime: { startTime, endTime: startTime + DAY },
    vote,
    voteType,
    hour,
    end: now() >= fightOf(game).end,
  };
}

/** The button of the fight is there as long as that, and clients find with it how many treasures can still pay the player today. */
export function putButton(game: GameServer, store: Store, times?: number): void {
  const { button_treasure: cmdButtonType } = CmdButtonType;
  const row = { cmdButtonType, status: Number(isTreasureThere(game)) };
  const more = times === undefined ? {} : store.extend('CmdMailBattleTeamMateRewardTimeExtend', { times });
  store.put('CmdButton', { ...row, ...more }, cmdButtonType);
}

// ---- On the map ----

/** Treasures that lie near each player's city, and seconds in which the dragon flies by that drops one. */
const MOST = 3;
const FLIGHT = 40;
/** Cells from which it comes and to which it goes. */
const REACH = 12;

const chests = new WeakMap<Role, readonly Thing[]>();

/** Seconds for which a stranger carries one past a player's city, and after which the next one does. */
const [PASSAGE, NEXT] = [240, 600];
/** When that is. */
const nextPassages = new WeakMap<Role, number>();

function sendStranger(role: Role, home: Thing, { treasures }: World): void {
  if ((nextPassages.get(role) ?? 0) > now()) return;
  nextPassages.set(role, now() + NEXT);
  treasures.carryPast(role, home, PASSAGE);
}

/** Dragons lose treasures near the cities of all who play, one after the other. */
export function dropTreasures(game: GameServer, session: Session): void {
  const { role, store } = session;
  const world = worldOf(game);
  const home = role && world.homeOf(role);
  if (!home) return;
  const { end } = fightOf(game);
  const isThere = isTreasureThere(game);
  if (isThere) sendStranger(role, home, world);
  const known = chests.get(role) ?? [];
  const left = known.filter((chest) => chest.until! > now() && world.known(chest)?.id === chest.id);
  const fallen = isThere && left.length < MOST ? world.bring({ ...newGuest(GUESTS.treasure), until: end }, home) : undefined;
  if (!isThere && !known.length) return;
  chests.set(role, fallen ? [...left, fallen] : left);
  session.change(() => {
    for (const { id } of known)
      if (!left.some((chest) => chest.id === id)) store.remove('CmdTreasureBox', { gridId: Number(id) }, Number(id));
    putButton(game, store);
    if (!fallen) return;
    const { id, x, y } = fallen;
    store.put('CmdTreasureBox', { x, y, gridId: Number(id), status: 1 }, Number(id));
    const line = { startPoint: { x: x - REACH, y }, endPoint: { x: x + REACH, y }, startTime: now(), endTime: now() + FLIGHT };
    store.put('CmdTreasure', { firstCmdTreasureMarchLine: line });
  });
}
