/*
 * Checks that the made-up people of a server are reproducible, that players meet the same person
 * on the map, in the register and on a card, and that residents come and go with time. Each test
 * enters a game of its own and reads people through the register of its server.
 */
import { expect, it } from 'vitest';
import { until } from '../../../tests/kit';
import { enterGame, sleep } from '../../../tests/kit/game';
import { Game } from '../../../src/script/Game';
import { CITY, playerOf } from '../world/things';
import { worldOf } from '../world/World';
import { LEAGUES, MOST_MEMBERS } from './leagues';
import { registerOf } from './register';
import { settle } from './settling';

it('knows hundreds of people, always the same, and has them in leagues of all ranks', async () => {
  const { player, server, servers } = await enterGame();
  const register = registerOf(server);
  const { residents } = register;
  const tell = (all: typeof residents) => all.map((each) => [each.player, each.league, each.power, each.heroes]);
  // A second run of `settle` has to draw the same random values in the same order, so one more
  // draw in only one of them would show here.
  expect(tell(settle(1))).toEqual(tell(residents));
  const others = servers.flatMap((each) => registerOf(each).residents.map((resident) => resident.player.id));
  // Ids must differ across all servers, as `settle` builds them from the server's id; names only
  // within one server.
  expect([new Set(others).size, new Set(residents.map((each) => each.player.name)).size]).toEqual([4 * 644, 644]);
  // These two are at war
  const names = servers.slice(0, 2).flatMap((each) => registerOf(each).residents.map(({ player: { name } }) => name));
  expect(new Set(names).size).toBe(2 * 644);

  for (const { id } of LEAGUES) {
    const members = register.membersOf(id);
    const ranks = members.map(({ league }) => league!.leagueLevel);
    expect(members.length).toBeGreaterThanOrEqual(20);
    expect(members.length).toBeLessThanOrEqual(MOST_MEMBERS);
    // Members come by rank, so the first 4 at index 1 means exactly one leader before it. Of 30
    // members, places 1 to 3 get rank 4, up to 9 rank 3, up to 18 rank 2, and the rest 1.
    expect([ranks.indexOf(4), new Set(ranks).size]).toEqual([1, 5]);
  }
  expect(register.find(player.role!.id)).toMatchObject({ player: { name: 'Mira' }, lastSeen: 0 });
});

it('has the same person wherever a player meets him', async () => {
  const { server } = await enterGame();
  const register = registerOf(server);
  const [someone] = register.livingIn(4004);
  const { player, league, power } = someone!;
  const city = worldOf(server)
    .within({ minX: 0, minY: 0, maxX: 320, maxY: 640 })
    .find(({ id, worldType }) => worldType === CITY && id === player.id);
  expect(playerOf(city)).toMatchObject({ cmdBasePlayer: player, cmdPlayerLeagueInfo: league });
  const card = await Game.AppNetwork.send('CmdPlayerBaseInfoReqMsg', { playerId: player.id });
  expect(card).toMatchObject({ canFindPlayers: true, cmdBasePlayer: player, zoneId: 4004 });
  // Nobody has this id, and the request is still answered instead of refused.
  expect(await Game.AppNetwork.send('CmdPlayerBaseInfoReqMsg', { playerId: 7n })).toMatchObject({ canFindPlayers: false });
  expect(someone!.heroes[0]).toMatchObject({ level: player.level });
  expect(power).toBeGreaterThan(0);
});

it('has people come and go through the day', async () => {
  const { server } = await enterGame();
  const { residents } = registerOf(server);
  const there = () => residents.filter(({ lastSeen }) => !lastSeen).map((each) => each.player.id);
  const noon = there();
  // Of 644 residents, 33 to 214 may be there at once.
  expect(noon.length).toBeGreaterThan(residents.length / 20);
  expect(noon.length).toBeLessThan(residents.length / 3);
  const [first] = residents.filter((each) => !each.lastSeen && !each.isHost);
  sleep(2 * 3600_000);
  await until(() => first!.lastSeen > 0);
  // `there` filters anew on each call, while `noon` keeps the ids from before the sleep.
  expect(there()).not.toEqual(noon);
});
