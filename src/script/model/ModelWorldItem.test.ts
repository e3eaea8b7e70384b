/*
 * Fills the store of world points and asks it what covers a cell, how a thing looks and whose land
 * it stands on. The helpers build cities and monsters, and entering the game replaces the map's
 * removeGridEntityId with a recorder, so the tests can tell which places have to be drawn anew.
 * Places are named by grid id, which is y * 320 + x.
 */
import { describe, expect, it, vi } from 'vitest';
import { expectReport } from '../../../tests/kit';
import { enterGame } from '../../../tests/kit/game';
import { useTables } from '../../../tests/kit/tables';
import { worldPoint } from '../../../tests/kit/world';
import type { CmdWorldPoint } from '../../netProto/messages';
import { EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';
import type { ModelWorldItem } from './ModelWorldItem';

const CITY = 101;
const JUNGLE = 201;
const GOLD = 301;
const FORT = 701;

/**
 * The point and its player share one id, which is how the own city is found by the player's id
 * later. What is given in more is laid over the extension, for example another skin.
 */
const city = (id: bigint, x: number, y: number, more: object = {}): CmdWorldPoint =>
  worldPoint(CITY, x, y, { id }, [
    'CmdWorldPlayerExtend',
    { cmdBasePlayer: { id, name: `P${id}`, gender: 1, level: 1, img: '' }, ...more },
  ]);

/**
 * An owner other than 0 marks a monster meant for one player. Without an id of its own, the point
 * goes by its grid id.
 */
const monster = (x: number, y: number, playerId = 0n): CmdWorldPoint =>
  worldPoint(JUNGLE, x, y, {}, ['CmdWorldJungleNpcExtend', { refreshTime: 1, playerId }]);

async function enter(): Promise<{ store: ModelWorldItem; gone: number[] }> {
  await enterGame();
  const gone: number[] = [];
  // push returns the new length; void drops it, so the callback returns nothing.
  vi.spyOn((await Game.CtrlMgr.getCtrlWorld())!, 'removeGridEntityId').mockImplementation((id) => void gone.push(id));
  return { store: Game.ModelMgr.ModelWorldItem, gone };
}

/** Ids of what covers each cell, 0 for nothing. */
const at = (store: ModelWorldItem, ...cells: readonly (readonly [number, number])[]): number[] =>
  cells.map(([x, y]) => Number(store.getWorldItemByRange(x, y)?.getCmdWorldPoint().id ?? 0));

it('finds what covers a cell, on even and odd rows', async () => {
  const { store } = await enter();
  store.addCmdWorldPoints([city(1n, 10, 4), city(2n, 7, 5)]);
  // A city of size 2 covers a diamond of four cells: its own, two in the next row and one two rows
  // down. Rows are shifted against each other, so from even row 4 the pair below column 10 is 9
  // and 10.
  expect(at(store, [10, 4], [10, 5], [9, 5], [10, 6], [10, 7])).toEqual([1, 1, 1, 1, 0]);
  // From odd row 5 the pair below column 7 is 7 and 8 instead.
  expect(at(store, [7, 5], [8, 6], [7, 6], [7, 7], [8, 7])).toEqual([2, 2, 2, 2, 0]);
});

it('lets something else take over a cell or a place beside it', async () => {
  const { store, gone } = await enter();
  const former = monster(10, 4);
  store.clearAndAddCmdWorldPoints([former, city(2n, 20, 4)]);
  expect(store.getWorldItem(former.gridId)!.getCmdWorldPlayerExtend()).toBeUndefined();
  // Emptied in place, because the recorder goes on pushing into this same array.
  gone.length = 0;
  // A city stands where the monster was, and another one has moved by a cell
  store.clearAndAddCmdWorldPoints([city(1n, 10, 4), city(2n, 20, 6)]);
  const item = store.getWorldItem(former.gridId)!;
  expect(item.getCmdWorldPlayerExtend()?.cmdBasePlayer.name).toBe('P1');
  expect(item.getCmdWorldJungleNpcExtend()).toBeUndefined();
  // Both are former places: the monster's, although a city now has the same grid id, and the one
  // that city 2 has left, 4 * 320 + 20 = 1300.
  expect(gone).toEqual([former.gridId, 4 * 320 + 20]);
  // City 2 now reaches from row 6 to row 8, so 20,5, which it covered before, must be free again.
  expect(at(store, [10, 6], [20, 4], [20, 5], [20, 6], [20, 8])).toEqual([1, 0, 0, 2, 2]);
});

it('has a city drawn anew that has grown, but not one that only looks different', async () => {
  const { store, gone } = await enter();
  store.addCmdWorldPoints([city(1n, 10, 4)]);
  store.addCmdWorldPoints([city(1n, 10, 4, { baseSkinRefId: 1_030_003 })]);
  expect(gone).toEqual([]);
  // Size 3 reaches four rows down instead of two, so the same city now covers 10,8 as well and its
  // old drawing has to go.
  vi.spyOn(store, 'getWorldItemSkinRange').mockReturnValue(3);
  store.addCmdWorldPoints([city(1n, 10, 4)]);
  expect([gone, at(store, [10, 8])]).toEqual([[4 * 320 + 10], [1]]);
});

it('keeps the monsters of the player alone beside what stands on their cell', async () => {
  const { store, gone } = await enter();
  vi.spyOn(Game.ModelMgr.ModelWorldExporer, 'isSearchWorldJungleVirtual').mockReturnValue(true);
  const mine = monster(10, 4, 5n);
  const { gridId } = mine;
  const both = [city(1n, 10, 4), mine];
  store.addCmdWorldPoints(both);
  // Both have the same grid id, yet neither pushes the other out: the city is found by
  // getWorldItem, the monster by getWorldItemVirtual.
  expect([store.getWorldItem(gridId), store.getWorldItemVirtual(gridId)].map((item) => item?.getCmdWorldPoint())).toEqual(both);
  // Reset first, so that the true below can come from nothing but the removal.
  store.isChageCmdPosint = false;
  // With true only the player's own monster goes, and the city keeps its cells. The id may be a
  // bigint or a number.
  store.removeCmdWorldPoint(BigInt(gridId), true);
  expect([store.isChageCmdPosint, ...at(store, [10, 4], [10, 6])]).toEqual([true, 1, 1]);
  store.setCmdWorldPoint(monster(10, 4, 5n));
  // Without the flag it is the other way round: the city goes with all its cells, and the monster
  // is what 10,4 shows.
  store.removeCmdWorldPoint(gridId);
  expect(at(store, [10, 4], [10, 6])).toEqual([gridId, 0]);
  gone.length = 0;
  store.clear();
  expect([gone, ...at(store, [10, 4])]).toEqual([[gridId], 0]);
});

it('knows the own city while the player looks elsewhere, and forgets it with the role', async () => {
  const { store } = await enter();
  store.setMyId(7n);
  store.clearAndAddCmdWorldPoints([city(7n, 10, 4)]);
  // An empty list clears the map, but the own city outlasts it. Setting the same id again keeps it
  // too; another id drops it.
  store.clearAndAddCmdWorldPoints([]);
  store.setMyId(7n);
  expect(store.getMyWorldItem()?.getCmdWorldPoint().minX).toBe(10);
  store.setMyId(8n);
  expect(store.getMyWorldItem()).toBeUndefined();
});

it('reports a point once whose extension is missing or broken, and goes on without it', async () => {
  const { store } = await enter();
  const cmdGameExtend = { clazzName: 'CmdNobodyKnows', message: new Uint8Array() };
  // The first has no extension at all, the second one of a class that is not known.
  const points = [worldPoint(CITY, 1, 1), worldPoint(CITY, 5, 5, { cmdGameExtend })];
  store.addCmdWorldPoints(points);
  const read = (): unknown[] => Array.from(store.getWorldItems(), (item) => item.getCmdWorldPlayerExtend());
  // Everything is read twice, as a failed reading must be remembered and not reported again.
  expect([...read(), ...read()]).toEqual([undefined, undefined, undefined, undefined]);
  for (const { gridId } of points) expectReport(`no extension at ${gridId}`);
});

describe('looks', () => {
  const ornament = { type: 1, icon: '', name: '', desc: '' };

  it.each([
    { skin: 0, type: undefined, size: 2 },
    { skin: 11, type: 111, size: 3 },
    { skin: 13, type: 113, size: 3 },
    { skin: 14, type: 114, size: 2 },
    // Made for the other gender
    { skin: 12, type: 101, size: 2 },
  ])('of a city in skin $skin', async ({ skin, size, type: drawn }) => {
    const { store } = await enter();
    const type = { bigType: 100, key: 'player', name: '', describe: '', icon: '', icon2: '' };
    // The city's player has gender 1, so sex 0 fits and sex 2 does not: skin 12 falls back to the
    // city's own type 101. A range may be a pair or a single number, and 0 leaves the size at the
    // 2 of the city's type.
    useTables({
      RefWorldBigType: [{ id: 100, key: 'player', barrierMarchCanel: [] }],
      RefWorldType: [{ ...type, id: CITY, range: 2 }],
      RefOrnament: [
        { ...ornament, id: 11, sex: 0, worldTypeId: 111, range: [3, 3] },
        { ...ornament, id: 12, sex: 2, worldTypeId: 112, range: [3, 3] },
        { ...ornament, id: 13, sex: 0, worldTypeId: 113, range: 3 },
        { ...ornament, id: 14, sex: 0, worldTypeId: 114, range: 0 },
        { ...ornament, id: 1_030_001, key: 'ornament_1030001', range: [2, 2] },
      ],
    });
    store.setCmdWorldPoint(city(1n, 10, 4, { baseSkinRefId: skin }));
    const [item] = store.getWorldItems();
    expect([store.getWorldItemSkinRef(item!), store.getWorldItemSkinRange(item!)]).toEqual([drawn, size]);
  });

  it.each([
    { field: {}, type: GOLD },
    { field: { buildEndTime: 50, defendEndTime: 90 }, type: GOLD },
    { field: { buildPlayerId: 1n, buildEndTime: 50, defendEndTime: 90 }, type: 302 },
    { field: { buildPlayerId: 1n, buildEndTime: -50, defendEndTime: 90 }, type: 303 },
    { field: { buildPlayerId: 1n, buildEndTime: -50, defendEndTime: -9 }, type: GOLD },
  ])('of a field with $field', async ({ field, type }) => {
    const { store } = await enter();
    const now = Game.ModelMgr.ModelTime.serverTime!;
    // Numbers are offsets from the server's time, so -50 is already over. The player's id is a
    // bigint and stays as it is; adding a number to it would throw.
    const times = Object.entries(field).map(([key, value]) => [key, typeof value === 'number' ? now + value : value]);
    store.setCmdWorldPoint(worldPoint(GOLD, 3, 3, {}, ['CmdWorldResFieldExtend', Object.fromEntries(times)]));
    const [item] = store.getWorldItems();
    // Without a builder the times don't count. With one, the field is drawn as 302 until building
    // ends, as 303 until the defence ends, and then plainly again.
    expect(store.getWorldItemSkinRef(item!)).toBe(type);
  });
});

// Only a fort of level 0 that is still unfinished looks like a building site. From level 1 on it
// keeps its look, even at 5 of 9.
it.each([
  { level: 0, buildProgress: 5, type: 702 },
  { level: 0, buildProgress: 9, type: FORT },
  { level: 1, buildProgress: 5, type: FORT },
])('draws a fort of level $level with $buildProgress of 9 as $type', async ({ type, ...fort }) => {
  const { store } = await enter();
  store.setCmdWorldPoint(
    worldPoint(FORT, 3, 9, {}, ['CmdWorldLeagueZoneExtend', { refId: 1, leagueId: 4n, maxProgress: 9, ...fort }]),
  );
  const [item] = store.getWorldItems();
  expect(store.getWorldItemSkinRef(item!)).toBe(type);
});

it('has the ground taken of what tables don’t know', async () => {
  const { store } = await enter();
  useTables({ RefWorldType: [] });
  // With no row for type 9999, the point's own range of 2 decides which cells are covered.
  store.setCmdWorldPoint(worldPoint(9999, 10, 4, { id: 3n, range: 2 }));
  expect(at(store, [10, 4], [10, 6], [10, 7])).toEqual([3, 3, 0]);
});

it('tells whose land a cell is, and of each change once', async () => {
  const { store } = await enter();
  const { ModelLeagueZoneInfo: lands } = Game.ModelMgr;
  const changed = vi.fn();
  Game.addListener(EventCenterEventType.leagueZoneChange, changed, changed);
  const fort = (x: number, cover: readonly number[], leagueId = 4n): CmdWorldPoint => {
    const tlCmdWorldLeagueZoneCover = cover.map((column) => ({ x: column, y: 9 }));
    const zone = {
      refId: 1,
      leagueId,
      code: 'OAK',
      name: 'Oak',
      buildProgress: 1,
      maxProgress: 1,
      level: 1,
      tlCmdWorldLeagueZoneCover,
    };
    return worldPoint(FORT, x, 9, { id: leagueId }, ['CmdWorldLeagueZoneExtend', zone]);
  };
  // Both claim column 4, and they share refId 1, so only the league tells them apart.
  const [first, second] = [fort(3, [3, 4]), fort(6, [4, 5], 5n)];
  store.addCmdWorldPoints([first, fort(3, [3, 4]), second]);
  // Three points, but two events: the repeated first fort changes nothing.
  expect(changed).toHaveBeenCalledTimes(2);
  // The later fort wins column 4. Column 6 belongs to nobody although the second fort stands
  // there, since land comes from the list of covered cells and not from the place of the fort.
  expect([3, 4, 5, 6].map((x) => lands.getLeagueZoneGridIdByPos(x, 9))).toEqual([
    first.gridId,
    second.gridId,
    second.gridId,
    undefined,
  ]);
  store.removeCmdWorldPoint(first.gridId);
  expect([lands.getGridIdByLeagueIdRefId(4n, 1), lands.getGridIdByLeagueIdRefId(5n, 1)]).toEqual([undefined, second.gridId]);
  // Removing the first fort frees column 3 but must leave column 4 alone, which the second has
  // taken over.
  expect([3, 4].map((x) => lands.getLeagueZoneGridIdByPos(x, 9))).toEqual([undefined, second.gridId]);
});
