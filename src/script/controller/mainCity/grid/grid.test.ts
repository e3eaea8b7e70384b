/*
 * Runs the grid helpers of the main city in an entered game, with buildings and soldiers put into
 * the player's store. Each test begins with an emptied city and places what it needs through build
 * or change, which wait so that the client has caught up before anything is asked. Spies stand in
 * for what is hard to arrange, such as where the player looks or whether a function is open. The
 * expected cells follow from the 2 by 2 size of a dwelling and the layout of the plots.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { addBuilding, addSoldier } from '../../../../../localserver/game/city/buildings';
import { advance } from '../../../../../tests/kit';
import { enterGame } from '../../../../../tests/kit/game';
import type { Player } from '../../../../../tests/kit/game';
import { CmdBaseBuildingStatus } from '../../../../netProto/CmdInterface';
import { Game } from '../../../Game';
import { ComMainCityBuilding } from '../com/ComMainCityBuilding';
import { MainCity } from '../MainCity';
import { BuildingUnderType } from './MainCityHelp';
import type { MainCityHelp } from './MainCityHelp';

const BARRACKS = 100_001;
const DWELLING = 110_002;
const DRAGON = 140_004;
const BENCH = 120_005;
const FLOOR = 130_001;
const LAD = 200_001;
/** Flies, so he needs land of the air force. */
const PILOT = 202_001;
const { CmdBaseBuildingStatus_Damage: DAMAGED } = CmdBaseBuildingStatus;

let game: Player;
let city: MainCity;
let help: MainCityHelp;

/** An empty city, of which the plots at (53, 31), (57, 31), (53, 35) and (57, 35) are open, and for the army that at (61, 35). */
beforeEach(async () => {
  game = await enterGame();
  city = MainCity.instance!;
  help = city.mainCityHelp;
  // Removed through change, so that the helper hears of it and doesn't keep the old buildings in
  // its index.
  await change(() => {
    for (const { id } of game.player.store.rows('CmdBaseBuilding'))
      game.player.store.remove('CmdBaseBuilding', { id: Number(id) }, id);
  });
});

/**
 * Results of the work, such as the id of a new building, are handed on after the wait. A question
 * asked earlier could still meet the old caches.
 */
async function change<R>(work: () => R): Promise<R> {
  const result = game.player.change(work);
  await advance(50);
  return result;
}

const build = (refId: number, level: number, x: number, y: number, status?: number): Promise<number> =>
  change(() => addBuilding(game.player.store, refId, level, { x, y }, status));

/** Something that the player holds over a cell, some pixels beside its middle. */
function held(refId: number, level: number, gx: number, gy: number, dx = 0, id = 0): ComMainCityBuilding {
  // Spread into a new object, since the helper may reuse the point it returns.
  const { x, y } = { ...help.getBuildingCenterPos(gx, gy, refId) };
  const first = city.tileMapInfo.getMapPosByGridPos(gx, gy);
  // The offsets take the shift back: x + dx + offsetX is first.x for every dx. So dx changes the
  // distance to the neighbours but not the cell that the thing is held over.
  return new ComMainCityBuilding({ id, refId, level, gx, gy, x: x + dx, y, offsetX: first.x - x - dx, offsetY: first.y - y });
}

it('knows the land under a cell', () => {
  const kinds = [BARRACKS, PILOT];
  const at = (x: number, y: number): unknown[] => [
    help.getMassIdByGridPos(x, y),
    ...kinds.map((refId) => help.isGridSameProperty(x, y, refId)),
    help.isGridUsefulAndOpenByGridPos(x, y, BARRACKS),
  ];
  // Each row has the plot, the land for barracks, the land for the pilot, and whether barracks may
  // use it. (56, 34) is the last cell of plot 1; (61, 34) is right but closed; (72, 34) suits
  // both; (-1, 31) is outside the map. Barracks fit where the pilot does and where he doesn't, so
  // they belong to the kind that may stand on any plot.
  expect([at(56, 34), at(61, 35), at(61, 34), at(72, 34), at(-1, 31)]).toEqual([
    [1, true, false, true],
    [5, true, false, true],
    [6, true, false, false],
    [31, true, true, true],
    [undefined, false, false, false],
  ]);
});

it('tells what lies under a dragged thing', async () => {
  const { default: _, ...under } = BuildingUnderType;
  // They cover the columns 53 to 54 and 55 to 56. A dwelling held over 54 touches one column of
  // each, equally far from both, so a single pixel decides which is nearer.
  const [left, right] = [await build(DWELLING, 3, 53, 31), await build(DWELLING, 3, 55, 31)];
  const broken = await build(DWELLING, 3, 53, 35, DAMAGED);
  const awaited = await build(DWELLING, 3, 57, 35);
  Game.ModelMgr.ModelBaseBuilding.pushAwaitBuidleId(awaited);
  const floor = await build(FLOOR, 1, 59, 31);
  // A dwelling at (59, 31) covers the floor and this bench. The floor shares its ground and the
  // bench doesn't, so the bench is the one reported.
  const bench = await build(BENCH, 1, 60, 32);
  const cases: [ComMainCityBuilding, object][] = [
    [held(DWELLING, 3, 54, 31, -1), { underType: under.sameBuilding, id: left, refId: DWELLING }],
    [held(DWELLING, 3, 54, 31, 1), { underType: under.sameBuilding, id: right }],
    [held(DWELLING, 3, 53, 31, 0, left), { underType: under.idleGrid, id: undefined, lastDistance: undefined }],
    [held(DWELLING, 2, 54, 31, 1), { underType: under.otherBuilding, id: right, otherCanMove: false }],
    [held(DWELLING, 3, 53, 35), { underType: under.otherBuilding, id: broken, otherCanMove: undefined }],
    [held(DWELLING, 3, 57, 35), { underType: under.otherBuilding, id: awaited, otherCanMove: undefined }],
    [held(FLOOR, 1, 54, 31), { underType: under.otherBuilding, id: left, otherCanMove: true }],
    [held(FLOOR, 1, 59, 31), { underType: under.sameBuilding, id: floor }],
    [held(DWELLING, 3, 59, 31), { underType: under.otherBuilding, id: bench, refId: BENCH, otherCanMove: false }],
    [held(DWELLING, 3, 58, 33), { underType: under.idleGrid }],
    [held(DWELLING, 3, 60, 33), { underType: under.notOpen }],
    [held(DWELLING, 3, 70, 29), { underType: under.notUseful }],
  ];
  // Compared one by one, as each call overwrites the record of the one before. The case without a
  // neighbour comes after two with ids, which shows that old values are dropped.
  for (const [com, expected] of cases) expect(help.getBuildingUnderInfo(com)).toMatchObject(expected);
});

it('grants cells again as soon as they are free', async () => {
  const can = (): boolean => help.isGridCanCreateBuilding(DWELLING, 61, 31);
  const isFree = (x: number, y: number): boolean => help.isGridCanCreateBuilding(DWELLING, x, y);
  // Asked while the plot is closed, so that the refusal is remembered. Opening plot 6 has to undo
  // it.
  const closed = can();
  const { tlOpenMassId } = game.player.store.get('CmdBase')!;
  await change(() => game.player.store.put('CmdBase', { tlOpenMassId: [...tlOpenMassId, 6] }));
  expect([closed, can()]).toEqual([false, true]);
  // Overlaps the place at (61, 31) in the single cell (62, 32), which is enough to refuse a new
  // building. A moved one doesn't look at reservations.
  help.pushTempBaseBuild({ refId: DWELLING, x: 62, y: 32 });
  expect([can(), help.isGridCanMoveBuilding1(61, 31, DWELLING, 0)]).toEqual([false, true]);
  help.clearTempBaseBuild();
  expect(can()).toBe(true);
  const pending = { refId: DWELLING, level: 1, gx: 61, gy: 31 };
  const list = vi.spyOn(city.createBuildingAin!, 'getBuildingAniDataMapList').mockReturnValue(new Map([[1, pending]]));
  // The pending dwelling covers (61, 31) to (62, 32), so (62, 32) is taken and (63, 33) is the
  // first free cell on the diagonal.
  expect([isFree(62, 32), isFree(63, 33)]).toEqual([false, true]);
  list.mockReturnValue(new Map());
  // Changing the mocked list raises no event. Without this call the refusal of (62, 32) would
  // remain.
  help.clearTmTempGrid();
  expect(isFree(62, 32)).toBe(true);
  const id = await build(DWELLING, 1, 62, 32);
  const taken = can();
  // Moving from (62, 32) to (63, 33) frees the place at (61, 31) and takes the one at (63, 33), so
  // one update must both grant and refuse.
  await change(() => game.player.store.put('CmdBaseBuilding', { cmdBaseBuildingLocation: { x: 63, y: 33 } }, id));
  expect([taken, can(), isFree(63, 33)]).toEqual([false, true, false]);
  await change(() => game.player.store.remove('CmdBaseBuilding', { id }, id));
  expect(isFree(63, 33)).toBe(true);
});

it('lets things of one size change places, except what cannot leave its own', () => {
  const pairs: [number, number | undefined][] = [
    [BARRACKS, DWELLING],
    [BARRACKS, LAD],
    [BARRACKS, DRAGON],
    [DRAGON, DRAGON],
    [BENCH, BENCH],
    [BARRACKS, undefined],
  ];
  // Two dragons may swap because they are of one kind, but barracks can't push a dragon away. Two
  // benches fail although they are equal, since decorations are ruled out first.
  expect(pairs.map(([one, other]) => help.isBuildingSwap(one, other))).toEqual([true, false, false, true, false, false]);
});

it('finds the nearest room around a place, or around where the player looks', async () => {
  const { cells } = city;
  // The copy keeps a result from being overwritten by the next search, and turns undefined into an
  // empty object, which is what the two places without room give.
  const near = (x: number, y: number, refId = DWELLING): unknown => ({ ...cells.getCanCreateBuildingGridPos(x, y, refId) });
  expect(near(54, 32)).toEqual({ x: 54, y: 32 });
  // Covers (54, 32) to (55, 33) and so blocks all eight starts of the first ring. In the second,
  // the right side has x = 56, and (56, 31) is the first that fits.
  await build(DWELLING, 1, 54, 32);
  // The upper side comes first, but has no room for two rows
  expect(near(54, 32)).toEqual({ x: 56, y: 31 });
  expect([near(10, 10), near(50, 28)]).toEqual([{}, {}]);

  vi.spyOn(city, 'getStageCenterMassOrGridPos').mockReturnValue({ x: 40, y: 33 });
  const isInScreen = vi.spyOn(city, 'isGridInScreen').mockReturnValue(true);
  const next = (): unknown => ({ ...cells.getCanCreateBuildingGridPosByMin(DWELLING) });
  // Nothing has been built yet, so this is the answer for the middle of the screen. The last call
  // has to give it again once (57, 35) is out of sight.
  const middle = next();
  cells.updateLastBuildingCreate(57, 35);
  const beside = next();
  isInScreen.mockReturnValue(false);
  expect([beside, next()]).toEqual([{ x: 57, y: 35 }, middle]);
});

it('puts a building beside another one, unless it came from nearer', async () => {
  const id = await build(DWELLING, 1, 53, 36);
  await build(BARRACKS, 1, 55, 33);
  const put = (x: number, y: number): unknown => {
    // Dropped at (57, 34), both (57, 33) and (57, 35) are 1 step away; from the origin they are 7
    // and 5 steps, so the second wins. Dropped at (53, 37), the best place is 2 steps away but the
    // origin only 1, so there is no answer.
    const cell = city.cells.getCanPutBuildingGridPos({ x: 55, y: 33 }, DWELLING, { x, y }, { x: 53, y: 36 }, id);
    return cell && { ...cell };
  };
  // Of two that are as near, it takes the one on its side
  expect([put(57, 34), put(55, 32), put(53, 37)]).toEqual([{ x: 57, y: 35 }, { x: 55, y: 31 }, undefined]);
});

it('groups what can merge', async () => {
  const { groups } = city;
  // With the partner at (53, 33) these form a square. From b the search finds a on the left and c
  // below; both touch the partner, which must stay out.
  const [a, b, c] = [await build(DWELLING, 2, 53, 31), await build(DWELLING, 2, 55, 31), await build(DWELLING, 2, 55, 33)];
  const partner = await build(DWELLING, 2, 53, 33);
  const far = await build(DWELLING, 2, 57, 37);
  // Touches b on its right with the same kind and level, so only the damage keeps it out of the
  // group.
  const broken = await build(DWELLING, 2, 57, 31, DAMAGED);
  await build(DWELLING, 1, 57, 33);
  const isOpen = vi.spyOn(Game.ModelMgr.ModelFunctionLimit, 'isFunctionLimitByKey').mockReturnValue(false);
  const group = (isNearFirst?: boolean): number[] => groups.getTlComposeBuilding(b, partner, DWELLING, isNearFirst);
  expect([group(), group(true)]).toEqual([
    [b, a, c],
    [b, a, c],
  ]);
  // Now distance no longer counts, and the one at (57, 37) joins although it touches none of the
  // others.
  isOpen.mockReturnValue(true);
  expect([group(), group(true)]).toEqual([
    [b, a, c, far],
    [b, a, c, far],
  ]);
  expect(group()).not.toContain(broken);
});

it('knows the best pairs', async () => {
  const { groups } = city;
  // Two pairs and a single one of level 7. The highest level must not win, as it has no partner.
  for (const [i, level] of [5, 5, 2, 2, 7].entries()) await build(DWELLING, level, 53 + 2 * (i % 4), 31 + 2 * Math.floor(i / 4));
  await change(() => {
    for (const [i, refId] of [200_003, 200_003, 200_002, 200_002, 201_003, 201_003, 200_005].entries())
      addSoldier(game.player.store, refId, { x: 53 + (i % 4), y: 35 + Math.floor(i / 4) });
  });
  // A cap excludes its own level: 5 leaves the pair of level 2, and 2 leaves nothing.
  const caps = [undefined, 5, 2];
  expect(caps.map((cap) => groups.getCanComposeBuildingLevelByKey('minju', cap))).toEqual([5, 2, undefined]);
  await build(BARRACKS, 1, 57, 33);
  await build(BARRACKS, 1, 59, 33);
  expect([groups.getCanComposeBuilding(), groups.getCanComposeBuilding('bingying')]).toEqual([
    { refId: DWELLING, level: 5 },
    { refId: BARRACKS, level: 1 },
  ]);
  // The 201_003 pair is of another type and the one 200_005 has no partner, so neither is
  // answered.
  expect([undefined, 3, 2].map((cap) => groups.getCanComposeSoliderRefIdByType(1, cap))).toEqual([200_003, 200_002, undefined]);
});

it('opens one menu at a time, and places soldiers where there is room', async () => {
  const { createBuilding, creation } = city;
  const opened = vi.spyOn(createBuilding!, 'createBuildingMenu');
  const batch = vi.spyOn(createBuilding!, 'sendProduceSoldierBatch');
  const single = vi.spyOn(createBuilding!, 'sendProduceSoldier');
  const item = 510_001;
  await change(() => game.player.store.put('CmdItem', { refId: item, number: 9 }, item));
  // Started without waiting for the first, so the second call arrives while that is still busy. It
  // is turned down with a tip and opens no menu.
  const both = [creation.showCreateBuildingMenu(LAD, 1, 1, item), creation.showCreateBuildingMenu(DWELLING, 1)];
  expect(await Promise.all(both)).toEqual([true, false]);
  expect([single.mock.calls.length, opened.mock.calls.length, game.tips]).toEqual([1, 0, ['请稍等']]);
  expect(await creation.showCreateBuildingMenu(DWELLING, 1)).toBe(true);
  expect(opened).toHaveBeenCalledOnce();

  await creation.useSoldierItem(LAD, item, 3);
  const [places] = batch.mock.calls[0]!;
  // Joined into strings because a set would count equal points as different objects. Three
  // soldiers need three different cells.
  expect(new Set(places.map(({ x, y }) => `${x} ${y}`)).size).toBe(3);
  // With every plot closed there is no room left: the batch is sent without places, and the menu
  // is refused with a tip.
  await change(() => game.player.store.put('CmdBase', { tlOpenMassId: [] }));
  await creation.useSoldierItem(LAD, item, 3);
  expect(batch).toHaveBeenLastCalledWith([], item, 3);
  expect([await creation.showCreateBuildingMenu(DWELLING, 1), game.tips.at(-1)]).toEqual([false, '已经没有空闲位置']);
});
