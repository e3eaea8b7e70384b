/*
 * Plays the world of the local game server from two sides: the client sends requests through
 * Game.AppNetwork as a player would, while the tests read and change the server's World directly.
 * Each test enters a game of its own, gives the player a city with `settle` or a request, and then
 * lets game time pass with `sleep` and waits with `until` for what has to follow. A second player
 * comes from `other`, which has no client behind it, so his requests go straight to
 * `server.answers` and what he learns is read from his store or his list of messages.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { advance, until } from '../../../tests/kit';
import { enterGame, sleep } from '../../../tests/kit/game';
import { ProtoCoder } from '../../../src/framework/net/ProtoCoder';
import { CmdMarchStatus, CmdSoldierStatus } from '../../../src/netProto/CmdInterface';
import type {
  CmdPlayerLeagueZoneInfo,
  CmdWorldLeagueZoneExtend,
  CmdWorldPlayerExtend,
  CmdWorldPoint,
} from '../../../src/netProto/messages';
import { Game } from '../../../src/script/Game';
import type { CmdPlayerClientInfo } from '../../../src/netProto/messages';
import { addSoldier } from '../city/buildings';
import type { GameServer } from '../GameServer';
import { leaguesOf } from '../people/LeagueBook';
import { joinLeague, OAK } from '../people/leagues';
import { mailsOf } from '../people/mails';
import { Session } from '../Session';
import { addRole } from '../../roles';
import { registerOf } from '../people/register';
import { giveTask } from '../tasks/tasks';
import { now } from '../../protocol';
import { grant, MOVING_SCROLL } from '../goods';
import { BIRTH_ZONE } from './land';
import type { Cell } from './land';
import { harvestOf } from './strength';
import { BEHEMOTH, FIELDS, LEAGUE_FORT, MONSTER } from './things';
import type { Thing } from './things';
import { worldOf } from './World';

/** To beat a monster, and to gather on a field. */
const TASKS = [700_015, 700_021];
const FIREWORK = 504_009;

/**
 * Nothing clamps the box to the map: around 0, 0 it runs from -15 to 15 and from -60 to 60.
 */
const around = ({ x, y }: { x: number; y: number }) => ({ minX: x - 15, minY: y - 60, maxX: x + 15, maxY: y + 60 });

/** Somebody else who plays on the server, and what he is told. */
function other(server: GameServer, name: string): { session: Session; told: [name: string, message: object][] } {
  const account = server.accounts.add(name);
  // The connection swallows everything, so `told` and the session's store are the only traces of
  // what reaches this player.
  const session = new Session({ send: () => {} } as never, server);
  session.role = addRole(server, account, {} as CmdPlayerClientInfo);
  server.sessions.add(session);
  // Runs also when the test fails. It works only while a test is running, so `other` has to be
  // called from inside one.
  onTestFinished(() => void server.sessions.delete(session));
  const told: [string, object][] = [];
  // Bound before the next statement replaces `push` on this session; the wrapper would otherwise
  // call itself without end.
  const push = session.push.bind(session);
  session.push = (kind, message) => {
    // A message given as a function isn't recorded, but it still goes on to the real `push` like
    // the others.
    if (typeof message !== 'function') told.push([kind, message]);
    push(kind, message);
  };
  return { session, told };
}

/**
 * Takes the last point with this id, because a list collected from several messages may hold a
 * city more than once and the latest tells how it stands now. Without such a point, or without an
 * extension on it, the answer is undefined.
 */
const cityIn = (points: readonly CmdWorldPoint[], id: bigint): CmdWorldPlayerExtend | undefined => {
  const extension = points.findLast((point) => point.id === id)?.cmdGameExtend;
  return extension ? ProtoCoder.decodeDataByName(extension.clazzName, extension.message) : undefined;
};

it('is the same for everybody, and full of cities, monsters and fields', async () => {
  const { server, player } = await enterGame();
  const { session } = other(server, 'Oda');
  const { worldZoneId } = (await Game.AppNetwork.send('CmdWorldBornZoneReqMsg', {}))!;
  const area = around({ x: 0, y: 0 });
  // This answer comes before Oda has asked for the world, and the test expects his city to be
  // missing from it.
  const { tlCmdWorldPoint: neighbours } = (await Game.AppNetwork.send('CmdWorldInitReqMsg', { worldZoneId, ...area }))!;
  const { x, y } = player.store.get('CmdPlayer')!;
  // Oda asks after Mira has been answered. His city is thus in `points` but not in `neighbours`,
  // and `isOlder` has to leave it out before the two are compared.
  server.answers.CmdWorldInitReqMsg!({ worldZoneId, ...area }, session);
  const { tlCmdWorldPoint: points } = (await Game.AppNetwork.send('CmdWorldInfoReqMsg', around({ x, y }) as never))!;
  expect(cityIn(points, player.role!.id)?.cmdBasePlayer.name).toBe('Mira');
  expect(cityIn(points, session.role!.id)?.cmdBasePlayer.name).toBe('Oda');
  expect(cityIn(points, registerOf(server).hosts[1]!.player.id)?.cmdPlayerLeagueInfo?.code).toBe('OAK');
  const isOlder = ({ id }: CmdWorldPoint): boolean => id !== session.role!.id;
  // Sorted, since two answers need not list things in the same order. The comparison is spelled
  // out because `toSorted` alone would order numbers as text, 1000 before 200.
  const places = (things: readonly CmdWorldPoint[]): number[] => things.map(({ gridId }) => gridId).toSorted((a, b) => a - b);
  expect(places(neighbours)).toEqual(places(points.filter(isOlder)));
  const count = (worldType: number): number => points.filter((point) => point.worldType === worldType).length;
  expect([count(MONSTER) > 50, count(FIELDS.gold) > 10, count(101) > 6]).toEqual([true, true, true]);
  // Nothing lies upon anything else
  const store = Game.ModelMgr.ModelWorldItem;
  // The client's own model does the check: it looks up the corner of each item and must find that
  // very item. If two things overlapped there, one would turn up in place of the other.
  store.clearAndAddCmdWorldPoints(points);
  for (const item of store.getWorldItems()) {
    const point = item.getCmdWorldPoint();
    expect(store.getWorldItemByRange(point.minX, point.minY)).toBe(item);
  }
});

it('has the lands of several leagues near newcomers, of which none lies upon another', async () => {
  const { server, player } = await enterGame();
  const world = worldOf(server);
  const forts = world.within(around(world.settle(player.role!, BIRTH_ZONE))).filter(({ worldType }) => worldType === LEAGUE_FORT);
  const lands = forts.map(({ extension }) => extension![1] as CmdWorldLeagueZoneExtend);
  // Cells become text because a Set compares objects by identity and would take two equal cells
  // for different ones. The set is as large as the list only if no cell occurs twice.
  const cells = lands.flatMap(({ tlCmdWorldLeagueZoneCover: land }) => land.map(({ x, y }) => `${x} ${y}`));
  expect(new Set(cells).size).toBe(cells.length);
  expect(lands.map(({ code }) => code)).toEqual(expect.arrayContaining(['OAK', 'SEA', 'OWL']));
  // Each fort stands on the very place that is asked about, so it goes along as the third argument
  // and must not count as an obstacle to itself. `every` would also hold for no forts at all; the
  // codes expected above rule that out.
  expect(forts.every(({ x, y }) => world.isFree({ x, y }, 2, world.at(x, y)))).toBe(true);
});

it('has a league take down its own forts, if the rank of its member allows that', async () => {
  const { server, player } = await enterGame();
  const world = worldOf(server);
  // A refused request resolves to undefined, which is what the expectations below look for.
  const take = (leagueZoneIndex: number) => Game.AppNetwork.send('CmdLeagueZoneDestroyReqMsg', { leagueZoneIndex });
  joinLeague(player.role!.store, 1);
  const [{ gridId, refId }, ...others] = world.forts.of(1n) as [CmdPlayerLeagueZoneInfo, CmdPlayerLeagueZoneInfo];
  // A gridId counts cells row by row, 320 to a row: 650 is x 10, y 2, as 650 % 320 is 10 and 650 /
  // 320 rounds down to 2.
  const fort = () => world.at(gridId % 320, Math.floor(gridId / 320))?.worldType;
  // The entries are evaluated from left to right, so `fort()` looks only after the refusal. With
  // rank 1 the fort has to stand as before.
  expect([await take(refId), fort()]).toEqual([undefined, LEAGUE_FORT]);
  joinLeague(player.role!.store, 5);
  // The second request for the same fort is refused since it is gone already, and its cell is
  // empty.
  expect([await take(refId), await take(refId), fort()]).toEqual([{ isSuccess: true }, undefined, undefined]);
  expect(world.forts.of(1n)).toEqual(others);

  const build = async ({ x, y }: Cell): Promise<boolean> =>
    !!(await Game.AppNetwork.send('CmdLeagueZoneBuildReqMsg', { id: refId, x, y }));
  // `place` is the spot that has just been cleared, `neighbour` the first of the forts that are
  // left.
  const [place, neighbour] = [gridId, others[0].gridId].map((id) => ({ x: id % 320, y: Math.floor(id / 320) })) as [Cell, Cell];
  // Land of others isn't free, and there is one of each
  expect([await build({ x: neighbour.x + 2, y: neighbour.y }), await build(place), await build(place)]).toEqual([
    false,
    true,
    false,
  ]);
  expect([fort(), world.forts.of(1n).length]).toEqual([LEAGUE_FORT, others.length + 1]);
});

it('lives on: armies leave, monsters come, and players and leagues change', async () => {
  const { server, player } = await enterGame();
  const world = worldOf(server);
  const home = world.settle(player.role!, BIRTH_ZONE);
  const { session, told } = other(server, 'Oda');
  server.answers.CmdCacheSubReqMsg!({ tlCacheSubEnum: [10] }, session);
  const { tlCmdWorldPoint } = server.answers.CmdWorldInfoReqMsg!({ ...around(home), observerPlayerId: 0n }, session);
  await until(() => session.store.rows('CmdMarch').length > 0);

  joinLeague(session.store);
  // The list may be absent until the server has told him of his league's forts.
  const forts = () => session.store.get('CmdPlayerLeagueInfo')!.tlCmdPlayerLeagueZoneInfo ?? [];
  await until(() => forts().length > 0);
  const fort = tlCmdWorldPoint!.find(({ worldType }) => worldType === LEAGUE_FORT)!;
  expect(forts().map(({ gridId }) => gridId)).toContain(fort.gridId);

  // `told` only grows, so this gathers all points since the start, old names included. `cityIn`
  // picks the latest. Messages without points add nothing.
  const points = () => told.flatMap(([, message]) => (message as { tlCmdWorldPoint?: CmdWorldPoint[] }).tlCmdWorldPoint ?? []);
  player.put('CmdPlayer', { name: 'Mirabel' });
  await until(() => cityIn(points(), player.role!.id)?.cmdBasePlayer.name === 'Mirabel');

  const monsters = (): Thing[] => world.within(around(home)).filter(({ worldType }) => worldType === MONSTER);
  const before = monsters();
  sleep(24 * 3600_000);
  // Compares the objects themselves, not places or levels: the wait ends when none of the monsters
  // from before is left, even if new ones stand where they stood.
  await until(() => !monsters().some((each) => before.includes(each)));
  expect(monsters().length).toBeGreaterThan(50);
});

it('has large beasts come back, also where there was no room for them at first', async () => {
  const { server, player } = await enterGame();
  const world = worldOf(server);
  const home = world.settle(player.role!, BIRTH_ZONE);
  const beasts = () => world.within(around(home)).filter(({ worldType }) => worldType === BEHEMOTH).length;
  const before = beasts();
  // An eighth of a day is the three hours slept in each round, which makes 32 rounds. The steps
  // are small so that the world gets a turn after each, instead of one leap over four days.
  for (let days = 0; days < 4; days += 1 / 8) {
    sleep(3 * 3600_000);
    await advance(1500);
  }
  expect([before > 0, beasts() > 0]).toEqual([true, true]);
});

it('moves a city for a ticket, but not onto others', async () => {
  const { server, player, tips } = await enterGame();
  const world = worldOf(server);
  const home = world.settle(player.role!, BIRTH_ZONE);
  const neighbour = world.nearest(home, ({ id }) => id === registerOf(server).hosts[0]!.player.id)!;
  // The number is read back under the key '504006', so this relies on MOVING_SCROLL being 504006.
  player.put('CmdItem', { refId: MOVING_SCROLL, number: 1 }, MOVING_SCROLL);
  const move = (x: number, y: number) => Game.AppNetwork.send('CmdWorldMoveReqMsg', { worldZoneId: BIRTH_ZONE, x, y });
  // A refused move must not use up the ticket.
  expect([await move(neighbour.x, neighbour.y), player.store.get('CmdItem', '504006')!.number]).toEqual([undefined, 1]);
  expect(tips).toHaveLength(1);
  // Tries the 40 columns from home.x - 20 to home.x + 19, nine rows further on, and takes the
  // first with room for a city. If none had any, `free` would be undefined despite the exclamation
  // mark.
  const free = [...Array(40).keys()].map((i) => home.x - 20 + i).find((x) => world.isFree({ x, y: home.y + 9 }, 2))!;
  expect((await move(free, home.y + 9))?.tlCmdWorldPoint[0]).toMatchObject({ minX: free, minY: home.y + 9 });
  // The ticket is spent and the old place is empty, so the city has moved and not been copied.
  expect([player.store.get('CmdItem', '504006')!.number, world.at(home.x, home.y)]).toEqual([0, undefined]);
  // Without another one it costs diamonds, of which he has none; but whoever has missed the answer hears it again
  expect([await move(home.x, home.y), (await move(free, home.y + 9))?.tlCmdWorldPoint.length]).toEqual([undefined, 1]);
});

it('shows fireworks to all who see the city below them', async () => {
  const { server, player } = await enterGame();
  const home = player.change(() => worldOf(server).settle(player.role!, BIRTH_ZONE));
  const [near, far] = [other(server, 'Oda'), other(server, 'Tam')];
  server.answers.CmdWorldInfoReqMsg!({ ...around(home), observerPlayerId: 0n }, near.session);
  // Tam looks at the same columns but at rows 40 to 160. The test needs the city to lie outside of
  // them.
  server.answers.CmdWorldInfoReqMsg!({ ...around({ x: home.x, y: 100 }), observerPlayerId: 0n }, far.session);
  player.change(() => grant(player.store, [{ refId: FIREWORK, number: 1 }]));
  await Game.AppNetwork.send('CmdItemUseReqMsg', { refId: FIREWORK, num: 1 });
  // Keeps just the messages about fireworks, so the expectation also fails if Oda hears of them
  // twice.
  const places = [near, far].map(({ told }) => told.flatMap(([name, message]) => (name.includes('FireWorks') ? message : [])));
  expect(places).toEqual([[{ cmdWorldPosition: { x: home.x, y: home.y } }], []]);
});

/** A player with a city, and the session of somebody who sees his armies. */
async function enterWatched() {
  const { server, player } = await enterGame();
  const world = worldOf(server);
  // Every draw from `world.random` gives 0.99, so whatever the world decides by it comes out the
  // same in each run.
  vi.spyOn(world, 'random').mockReturnValue(0.99);
  const home = world.settle(player.role!, BIRTH_ZONE);
  const { session } = other(server, 'Oda');
  server.answers.CmdCacheSubReqMsg!({ tlCacheSubEnum: [10] }, session);
  return { server, player, world, home, session };
}

it('lets armies fight and gather, and shows them to others', async () => {
  const { player, world, home, session } = await enterWatched();
  const soldier = addSoldier(player.store, 200_009, { x: 50, y: 50 });
  const send = async (target: Thing): Promise<void> => {
    const cmdFormation = { tlCmdFormationBatch: [{ tlCmdFormationSite: [{ site: 1, tlSoldierId: [soldier] }] }] };
    const asked = { cmdFormation, toX: target.x, toY: target.y, worldType: target.worldType };
    await Game.AppNetwork.send('CmdMarchReqMsg', { isLeagueMass: false, waitTime: 0, ...asked } as never);
  };
  // He has one army at a time here, so the first row is it. The row vanishes when the army is
  // home, which the waits below use as the sign of its return.
  const march = () => player.store.rows('CmdMarch')[0];
  const copy = () => session.store.rows('CmdMarch')[0];
  const status = (): number => player.store.get('CmdSoldier', String(soldier))!.status;

  // Given before the army leaves, so that both tasks count from 0: the fight brings them to 1 and
  // 0, the harvest to 1 and 1.
  player.change(() => TASKS.forEach((id) => giveTask(player.store, 'CmdTask', Game.RefMgr.RefMainTask.getData(id)!)));
  const done = () => TASKS.map((id) => Game.ModelMgr.ModelTask.getCmdTask(id)!.tlCmdTaskCondition[0]!.number);

  const monster = world.nearest(home, ({ worldType }) => worldType === MONSTER)!;
  const { gold } = player.store.get('CmdPlayer')!;
  await send(monster);
  expect([march()?.cmdMarchStatus, status()]).toEqual([CmdMarchStatus.march_to, CmdSoldierStatus.march]);
  // 4 is how an army stands to a player who shares no league with its owner; in a common league it
  // is 3, as the test on leagues shows.
  await until(() => copy()?.relationType === 4);
  sleep(100_000);
  await until(() => march()?.cmdMarchStatus === CmdMarchStatus.battle);
  await until(() => march()?.cmdMarchStatus === CmdMarchStatus.march_back);
  // The monster is gone as soon as its conqueror turns back, not only when he gets home.
  expect(world.at(monster.x, monster.y)).toBeUndefined();
  sleep(100_000);
  await until(() => !march());
  await until(() => !copy());
  expect([Number(player.store.get('CmdPlayer')!.gold) > Number(gold), status()]).toEqual([true, CmdSoldierStatus.remaining]);
  expect(done()).toEqual(['1', '0']);

  // Half of a field's harvest
  const field = world.nearest(home, ({ worldType }) => worldType === FIELDS.food)!;
  const before = Number(player.store.get('CmdPlayer')!.supplies);
  await send(field);
  sleep(100_000);
  await until(() => march()?.cmdMarchStatus === CmdMarchStatus.collect);
  const info = () => Game.AppNetwork.send('CmdWorldResFieldInfoReqMsg', { x: field.x, y: field.y });
  const whole = Number((await info())!.cmdResFieldCollect.totalProduct);
  // `endTime` is in seconds and `sleep` takes milliseconds. With 600 seconds left it sleeps
  // 300,000 milliseconds, half of the time.
  sleep((1000 * (march()!.endTime - now())) / 2);
  expect((await info())!.cmdResFieldCollect).toMatchObject({ status: 2, cmdBasePlayer: { name: 'Mira' } });
  await Game.AppNetwork.send('CmdMarchMidwayReturnReqMsg', { id: march()!.id, midX: 0, midY: 0 });
  sleep(100_000);
  await until(() => !march());
  // One digit allows a difference of less than 0.05 from a half, which leaves room for the moments
  // that pass between the steps.
  expect((Number(player.store.get('CmdPlayer')!.supplies) - before) / whole).toBeCloseTo(0.5, 1);
  expect(done()).toEqual(['1', '1']);
});

it('tells once how an army stands to a player when he joins or leaves a league, and when its own player does', async () => {
  const { server, player, world, home, session } = await enterWatched();
  const field = world.nearest(home, ({ worldType }) => worldType === FIELDS.food)!;
  const neighbour = registerOf(server).hosts[1]!.player.id;
  const { id: own } = player.change(() => world.marches.send({ role: player.role!, store: player.store }, home, field));
  // The neighbour is one of the made-up players, so his army is sent in the name of the wanderers,
  // from his own city.
  const { id: theirs } = world.marches.send(world.marches.wanderers, world.homeOf({ id: neighbour })!, field);
  const relations = () => [own, theirs].map((id) => session.store.get('CmdMarch', String(id))?.relationType);
  // Until Oda has been told of an army its relation is undefined; both 3 and 4 count as true.
  await until(() => relations().every(Boolean));
  expect(relations()).toEqual([4, 4]);

  const leagues = leaguesOf(server);
  const put = vi.spyOn(session, 'put');
  const told = () => put.mock.calls.filter(([cache]) => cache === 'CmdMarch').length;
  // Each step builds on the one before, so their order matters. The neighbour is in OAK from the
  // start: Oda's entry turns his army to 3, the player's entry turns the other, the neighbour's
  // leaving turns his back to 4, and Oda's leaving the last one. Exactly one of the two values
  // changes each time, hence the single `put`.
  for (const [change, expected] of [
    [() => leagues.enter(session.role!.id, OAK), [4, 3]],
    [() => leagues.enter(player.role!.id, OAK), [3, 3]],
    [() => leagues.leave(neighbour), [3, 4]],
    [() => leagues.leave(session.role!.id), [4, 4]],
  ] as const) {
    put.mockClear();
    change();
    // Waits a fixed time and not just until the relations fit, so that a needless second telling
    // would still be counted.
    await advance(3000);
    expect([relations(), told()]).toEqual([expected, 1]);
  }
});

it('tells of the league of a neighbour who gathers on a field, also when he has just left it', async () => {
  const { server, player } = await enterGame();
  const world = worldOf(server);
  const home = world.settle(player.role!, BIRTH_ZONE);
  const { x, y } = world.nearest(home, ({ worldType }) => worldType === FIELDS.food)!;
  const neighbour = registerOf(server).hosts[1]!.player.id;
  const { wanderers } = world.marches;
  // Has the army arrive at once, without the journey. The field is looked up anew each time, as a
  // change may put another object in its place.
  world.gathering.arrive(
    wanderers,
    world.marches.send(wanderers, world.homeOf({ id: neighbour })!, world.at(x, y)!),
    world.at(x, y)!,
  );
  const holder = () => world.at(x, y)!.extension![1];
  expect(holder()).toMatchObject({ playerId: neighbour, leagueId: OAK.id });
  leaguesOf(server).leave(neighbour);
  // He still gathers there, so his id stays and only the league falls back to 0n.
  expect(holder()).toMatchObject({ playerId: neighbour, leagueId: 0n });
});

it('lets fields rise with the player, as monsters do', async () => {
  const { server, player } = await enterGame();
  const world = worldOf(server);
  const home = world.settle(player.role!, BIRTH_ZONE);
  const field = world.change(
    world.nearest(home, ({ worldType }) => worldType === FIELDS.gold)!,
    { level: 30 },
  );
  const yieldAt = async (level: number): Promise<number> => {
    player.put('CmdPlayer', { level });
    const { x, y } = field;
    const { cmdResFieldCollect } = (await Game.AppNetwork.send('CmdWorldResFieldInfoReqMsg', { x, y }))!;
    return Number(cmdResFieldCollect.totalProduct);
  };
  const yields = [await yieldAt(5), await yieldAt(30), await yieldAt(40)];
  // The field itself stays at level 30. Players of level 5, 30 and 40 find the harvest of a field
  // of level 2, 30 and 36.
  expect(yields).toEqual([2, 30, 36].map((level) => harvestOf({ ...field, level }).number));
});

it('lets armies of made-up players beat monsters', async () => {
  const { server, player } = await enterGame();
  const world = worldOf(server);
  const home = world.settle(player.role!, BIRTH_ZONE);
  await Game.AppNetwork.send('CmdWorldInfoReqMsg', around(home));
  const monster = world.nearest(home, ({ worldType }) => worldType === MONSTER)!;
  world.marches.send(world.marches['wanderers'], home, monster);
  sleep(100_000);
  // True once anything else, or nothing, is at the place.
  await until(() => world.at(monster.x, monster.y) !== monster);
});

it('goes on whatever players are called, and when an army or a player fails', async () => {
  const { server, player } = await enterGame();
  // Silences the console and records what is reported, which both halves of the test rely on.
  const complain = vi.spyOn(console, 'error').mockImplementation(() => {});
  const world = worldOf(server);
  const { session: oda } = other(server, 'Oda');
  const home = world.settle(player.role!, BIRTH_ZONE);
  const target = world.settle(oda.role!, BIRTH_ZONE);
  // Begins like JSON and never closes, so anything that parses text with this name pasted in
  // unescaped would fail.
  player.put('CmdPlayer', { name: '{"content"' });
  const owner = { role: player.role!, store: player.store };
  const send = () => {
    const tlSoldierId = [addSoldier(player.store, 200_009, { x: 50, y: 50 })];
    const site = { site: 1, tlSoldierId, soldierRefId: 0, number: 1, siteNum: 1 };
    const army = [{ tlCmdMarchFormationSite: [site], cmdHeroFormation: null, cmdTrapFormation: null }];
    player.change(() => world.marches.send(owner, home, target, army));
    // Hands back a question to ask later, since the soldier's status matters only when the army is
    // gone again.
    return () => player.store.get('CmdSoldier', String(tlSoldierId[0]))!.status;
  };
  void world.run();
  const titles = () => mailsOf(oda.store).map(({ title }) => title);
  send();
  sleep(100_000);
  await until(() => player.store.rows('CmdMarch')[0]?.cmdMarchStatus === CmdMarchStatus.battle);
  sleep(100_000);
  // The name must arrive as an escaped string inside the title, as in {"key":"{\"content\""}.
  await until(() => titles().some((title) => title.includes(JSON.stringify({ key: '{"content"' }))));
  await until(() => !player.store.rows('CmdMarch').length);
  // Has to come before anything is made to fail below; from here on complaints are expected.
  expect(complain).not.toHaveBeenCalled();

  vi.spyOn(world.attacks, 'fight').mockImplementation(() => {
    throw new Error('broken');
  });
  // Fails for Oda alone, so that one broken player can be told from a world that has stopped.
  vi.spyOn(world.forts, 'tell').mockImplementation((role) => {
    if (role === oda.role) throw new Error('broken');
  });
  const status = send();
  sleep(100_000);
  await until(() => player.store.rows('CmdMarch')[0]?.cmdMarchStatus === CmdMarchStatus.battle);
  sleep(100_000);
  await until(() => !player.store.rows('CmdMarch').length);
  // The fight never took place, yet the soldier is free again and not stuck on a march.
  expect(status()).toBe(CmdSoldierStatus.remaining);
  const told = complain.mock.calls.map(([words]) => String(words));
  // The broken army is reported exactly once, so it isn't tried over and over. For the player a
  // single report suffices, as he may fail again on later rounds.
  expect([
    told.filter((words) => words.includes('Army')).length,
    told.some((words) => words.includes(`player ${oda.role!.id}`)),
  ]).toEqual([1, true]);
});

it('goes on telling of what the map shows when the player asks about a single cell', async () => {
  const { player, server } = await enterGame();
  const world = worldOf(server);
  const home = player.change(() => world.settle(player.role!, BIRTH_ZONE));
  await Game.AppNetwork.send('CmdWorldInfoReqMsg', around(home));
  await Game.AppNetwork.send('CmdWorldInfoReqMsg', { minX: 1, minY: 1, maxX: 1, maxY: 1 });
  // One entry with the old box: the question about cell 1, 1 was answered without replacing what
  // the player watches or adding to it.
  expect([...world.watching.values()]).toEqual([around(home)]);
});
