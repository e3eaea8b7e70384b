import { expect, it, vi } from 'vitest';
import { dayOf, midnight, weekdayOf } from '../../localserver/game/calendar';
import { dailies } from '../../localserver/game/daily';
import { beat } from '../../localserver/game/life';
import type { GameServer } from '../../localserver/game/GameServer';
import { worldOf } from '../../localserver/game/world/World';
import { now } from '../../localserver/protocol';
import { Game } from '../../src/script/Game';
import { enterGame, sleep } from '../kit/game';
import type { Player } from '../kit/game';
import { missing, see } from '../kit/sights';
import type { Sight } from '../kit/sights';
import { features, leave, pass, rest, serveConsole } from '../kit/tour';

const SUNDAY = 7;
const WEEK = 7;
/** By feature, where Sunday lacks some of it. */
const OTHERS: Readonly<Record<string, number>> = { sacredAnimals: 3, startWelfare: 1 };

/** What these ways do shows, chance or others change what they lead to, or it is there only for a moment. */
const BUSY = [
  /^(armies|battle|chat|films|gm|results|rewards|talks|tester|tip)\//,
  /^(ages\/celebration|box\/re.*|calendar\/today|dragonBoat\/(checkpoint|question|race|worship)|expedition\/loot|lantern\/riddle)$/,
  /^(entry\/join|leagueBeast\/awake|leagueForts\/land|newGame\/(lost|won)|sacredAnimals\/open|shop\/limited|speedUp\/training)$/,
  /^(starPray\/ball|treasureFever\/found|warHall\/dragonArmy)$/,
];

/** More than any limit. */
const MANY = 99;

/** Uses up what the server counts by the day. */
function spend(value: unknown): void {
  if (value instanceof Map) {
    const ids = value.size ? [...value.keys()] : Array.from({ length: MANY }, (_, i) => i + 1);
    if (typeof (value.values().next().value ?? 0) === 'number') for (const id of ids) value.set(id, MANY);
  } else if (value instanceof Set) for (let id = 1; id <= MANY; id++) value.add(id);
  else if (value && !Array.isArray(value))
    for (const [name, each] of Object.entries(value)) {
      if (typeof each === 'object') spend(each);
      else Object.assign(value, { [name]: typeof each === 'boolean' || MANY });
    }
}

async function open(way: () => unknown): Promise<Sight> {
  await leave();
  await way();
  await rest();
  await pass(ENTRANCE);
  await rest();
  return see();
}

// ---- Time ----

/** Milliseconds in which a screen has come in. */
const ENTRANCE = 600;
/** The same for what a new day brings. */
const RENEWAL = 1500;

/** Goes on at a time of the servers, in seconds. */
async function sleepUntil(time: number): Promise<void> {
  sleep((time - now()) * 1000 - (Date.now() % 1000));
  await Game.ModelMgr.ModelTime.syncTimeByServer();
}

async function passMidnight(server: GameServer, day: number): Promise<void> {
  await sleepUntil(midnight(day) - 1);
  await pass(1000 + ENTRANCE);
  beat(server);
  await pass(RENEWAL);
  await rest();
}

/** The first one after a day of the week, from 1, Monday. */
function dayAfter(weekday: number): number {
  const today = dayOf(now());
  return today + ((weekday - weekdayOf(today) + WEEK) % WEEK) + 1;
}

// ---- The tour ----

/** Nobody looks at the map, where each week would replace all monsters. */
function restMap({ server }: Player): void {
  const { caretaker } = worldOf(server);
  const run = caretaker.run.bind(caretaker);
  caretaker.run = (what, work) => {
    if (/^(time of|strongholds)/.test(what)) run(what, work);
  };
}

/** They are about half of all. */
export const isActivity = (file: string): boolean => /module(Activity|Shop|Specific|Teachers)/.test(file);

/** Share of the ways that may lead to nothing comparable: to no window, or to one that ends with the week. */
const MISSED = 0.12;

/** Features that one player looks at. Each takes him some weeks, and after too many of them newcomers' screens are gone. */
const SHARED = 6;

/** Leaves each screen of the tour's files in some folders open over midnight, and compares it with the same one opened then. */
export function leaveOpen(isMeant: (file: string) => boolean): void {
  const meant = features.filter(({ file }) => isMeant(file));
  const groups = Array.from({ length: Math.ceil(meant.length / SHARED) }, (_, i) =>
    meant.slice(i * SHARED, (i + 1) * SHARED),
  ).map((group) => ({ group, names: group.map(({ feature }) => feature).join(', ') }));
  let all = 0;
  const missed: string[] = [];
  it.each(groups)('$names: show what they would when opened anew', { timeout: 120_000 }, async ({ group }) => {
    const game = await enterGame('veteran');
    serveConsole(game);
    restMap(game);
    vi.spyOn(Math, 'random').mockReturnValue(0.5);
    const faults: Record<string, string[]> = {};
    for (const { feature, load } of group) {
      const { screens = {} } = await load();
      let day = dayAfter(OTHERS[feature] ?? SUNDAY);
      for (const [name, way] of Object.entries(screens)) {
        if (BUSY.some((each) => each.test(`${feature}/${name}`))) continue;
        const late = await stayOver(game, day, way);
        all++;
        if (!late) missed.push(`${feature}/${name}`);
        else if (late.length) faults[`${feature}/${name}`] = late;
        day += WEEK;
      }
    }
    expect(faults).toEqual({});
  });
  it('has compared nearly all screens', () => expect(missed.length / all, missed.join(', ')).toBeLessThan(MISSED));
}

/** What a screen lacks that was left open over the end of a day, or does to the player then; nothing when it can't be compared. */
async function stayOver({ player, server }: Player, day: number, way: () => unknown): Promise<string[] | undefined> {
  await leave();
  await sleepUntil(midnight(day) - 15);
  beat(server);
  await rest();
  const { store } = server.sessionOf(player.role!)!;
  for (const counted of dailies) spend(counted(store));
  // Some are there only in the first week, or for a day, and some are no windows
  const before = await open(way).catch(() => undefined);
  if (!before?.words.length) return undefined;
  const veil = vi.spyOn(Game.CtrlMgr.CtrlLoading, 'showNetLoading').mockClear();
  await passMidnight(server, day);
  if (veil.mock.calls.length) return [`takes touches away for ${veil.mock.calls.join(' ')}`];
  const stayed = see();
  // Windows may have closed then, and pages be there on some days only
  if (stayed.place !== before.place) return undefined;
  const anew = await open(way).catch(() => undefined);
  if (anew?.place !== stayed.place) return undefined;
  const late = missing(stayed, anew);
  // Else it looks different each time
  return late.length && missing(anew, await open(way)).length ? undefined : late;
}
