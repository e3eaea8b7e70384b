/*
 * Plays the store's panels against a local server: soldiers are put into its data, fingers tap and
 * drag on the real rows, and the checks look at requests, tips, rows and stored data. Each test
 * starts with a new game and a camp, through which openStore opens the panel. Rows are addressed
 * by index, so the tests depend on the order of the list, with higher levels first. Time moves
 * only through the helpers, which is why waits stand between an action and its check.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { addBuilding, addSoldier, infoOf, STORED } from '../../../localserver/game/city/buildings';
import { freeCell, masses } from '../../../localserver/game/city/ground';
import { changePage, keep } from '../../../localserver/game/city/soldierStore';
import type { Store } from '../../../localserver/game/Store';
import { advance, drag, tap, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { stage } from '../../engine';
import { CmdSoldierStatus } from '../../netProto/CmdInterface';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { PanelGetNewSoldier } from '../../script/controller/hud/gains/PanelGetNewSoldier';
import { Game } from '../../script/Game';
import { PanelSoldierStore } from './PanelSoldierStore';
import { PanelSoldierStoreHeCheng } from './PanelSoldierStoreHeCheng';
import { PanelSoldierStoreSetting } from './PanelSoldierStoreSetting';
import { planRelease } from './releasing';
import type { Row } from './showUnit';

const [CAMP, YARD] = [100_004, 100_005];
const [RECRUIT, WATCHMAN, CATAPULT] = [200_001, 200_002, 201_001];
const ARMY_TECH = 300_001;
const ACADEMY = 110_001;
const { damaging, remaining } = CmdSoldierStatus;

let client: Player;
let store: Store;
let camp: number;

beforeEach(async () => {
  client = await enterGame();
  ({ store } = client.player);
  // Opening the store takes the id of a building, so each test gets one beforehand.
  camp = client.player.change(() => addBuilding(store, CAMP, 1, freeCell(store, CAMP)));
});

/** Stores soldiers, of whom the panel shows the highest level first. */
const fill = (...refIds: number[]): number[] =>
  client.player.change(() =>
    refIds.map((refId) => {
      // A stored soldier needs both: the location that marks him as stored and an entry on the
      // page of his type.
      const id = addSoldier(store, refId, STORED);
      // The type follows from the id: 200_002 gives floor(1002 / 1000) = 1, and 201_001 gives 2.
      keep(store, Math.floor((refId - 199_000) / 1000), [id]);
      return id;
    }),
  );

async function openStore(): Promise<PanelSoldierStore> {
  await advance(50);
  // Not awaited, as the next line waits for the panel itself.
  void Game.CtrlMgr.getCtrlSoldierStore().then((controller) => controller!.showPanelSoldierStore({ id: camp }));
  const opened = await panel(PanelSoldierStore);
  await settled();
  return opened;
}

const rowAt = ({ com }: PanelSoldierStore, index: number): Row => com.tm('list').itemAt(index) as Row;
/**
 * Has an entry for each place; those whose row isn't drawn give ''. The length therefore counts
 * places, not visible rows.
 */
const pagesOf = ({ com }: PanelSoldierStore): string[] =>
  Array.from(
    { length: com.tm('list').numItems },
    (_, i) => (com.tm('list').itemAt(i) as Row | undefined)?.tmc('状态').selectedPage ?? '',
  );
/**
 * Undefined once the soldier is gone from the data.
 */
const locationOf = (id: number) => store.get('CmdBaseBuilding', String(id))?.cmdBaseBuildingLocation;

it('merges a soldier with the equal one on which it is dropped, and nothing else', async () => {
  // Rows 0 and 1 are the watchmen of level 2, row 2 is the recruit of level 1.
  const [first, second, other] = fill(WATCHMAN, WATCHMAN, RECRUIT);
  const opened = await openStore();
  const merged = () => client.server.lastRequest('CmdBaseSoldierStoreComposeReqMsg');
  // Different refIds, so nothing may be sent.
  await drag(rowAt(opened, 0), rowAt(opened, 2));
  // A drag that ends beside the rows is over: a finger that comes from there brings nobody
  await drag(rowAt(opened, 0), { x: 320, y: 900 });
  await drag({ x: 320, y: 900 }, rowAt(opened, 1));
  expect(merged()).toBeUndefined();
  await drag(rowAt(opened, 1), rowAt(opened, 0));
  // The dragged soldier comes first and is the one who rises: `second` reaches level 3 and `first`
  // disappears.
  expect(merged()).toEqual({ soldierType: 1, tlCmdSoldierId: [second, first] });
  await until(() => client.tips.includes('合成成功'));
  await advance(50);
  expect([first, second, other].map((id) => store.get('CmdSoldier', String(id))?.level)).toEqual([undefined, 3, 1]);
  // Two soldiers, eight free places and the locked one: the page has ten places.
  expect(pagesOf(opened)).toEqual(['物品', '物品', ...Array.from({ length: 8 }, () => '空'), '锁']);
});

it('repairs a damaged soldier on a tap, but not where scrolling or a long press ends', async () => {
  // Enough rows for the list to scroll.
  client.player.change(() => changePage(store, 1, { num: 40 }));
  const ids = fill(...Array.from({ length: 40 }, () => RECRUIT));
  client.player.change(() => {
    for (const id of ids) store.put('CmdSoldier', { status: damaging }, id);
  });
  const opened = await openStore();
  const repaired = () => client.server.lastRequest('CmdBaseMaintenanceFactoryNormalFixReqMsg');
  const { x, y } = rowAt(opened, 5).localToGlobal(60, 60);
  // Starts and ends on the row, but scrolls the list by moving up; it mustn't count as a tap.
  await drag({ x, y }, { x, y: y - 30 });
  expect(opened.com.tm('list').scrollPane!.scrollY).toBeGreaterThan(0);
  await drag({ x, y }, { x: x + 20, y });
  await advance(1000);
  stage.fingers.press(x, y);
  // Long enough for a long press, which opens the orders instead of the repair.
  await advance(1100);
  stage.fingers.release(x, y);
  await advance(50);
  expect([repaired(), rowAt(opened, 5).tmc('其他操作').selectedPage]).toEqual([undefined, '是']);
  await tap(rowAt(opened, 1));
  // All have the same level, so row 1 is the second one stored. Pressing him also closes the
  // orders of row 5.
  expect([repaired()?.soldierId, rowAt(opened, 5).tmc('其他操作').selectedPage]).toEqual([ids[1], '否']);
});

it('has research go ahead of merging higher', async () => {
  const learn = (level: number) => client.player.put('CmdTech', { refId: ARMY_TECH, level }, ARMY_TECH);
  // Level 2 of the technology doesn't allow a merge into level 3.
  learn(2);
  const [first, second] = fill(WATCHMAN, WATCHMAN);
  const opened = await openStore();
  // Keeps the technology panel from opening and records what it would have been given.
  const research = vi.spyOn((await Game.CtrlMgr.getCtrlTech())!, 'showPanelTechLevelUp').mockResolvedValue(undefined);
  // There is no academy yet, so research isn't possible and the first tip appears.
  await drag(rowAt(opened, 0), rowAt(opened, 1));
  client.player.put('CmdPlayer', { level: 7 });
  // With the academy the same drag leads to the research instead.
  client.player.change(() => addBuilding(store, ACADEMY, 1, freeCell(store, ACADEMY)));
  await advance(50);
  await drag(rowAt(opened, 0), rowAt(opened, 1));
  expect(client.tips).toEqual(['合成等级已达上限，请先解锁科研中心', '请先提升建筑对应的科技升级等级!']);
  const goingOn = { tlId: [first!, second!], refId: WATCHMAN };
  expect(research.mock.calls).toEqual([[ARMY_TECH, goingOn]]);
  learn(3);
  // Stands for the end of the research: the event returns the two ids, and the merge starts
  // without another drag.
  Game.dispatchEvent(EventCenterEventType.techLevelUp, goingOn);
  await until(() => store.get('CmdSoldier', String(first))?.level === 3);
});

it('lets a long-pressed soldier out into the city, or sends him home', async () => {
  const [first, second] = fill(WATCHMAN, RECRUIT);
  const opened = await openStore();
  // A long press on the first row opens its orders, then one of the two buttons is tapped.
  const order = async (name: '按钮_释放' | '按钮_删除'): Promise<void> => {
    const { x, y } = rowAt(opened, 0).localToGlobal(60, 60);
    stage.fingers.press(x, y);
    await advance(1100);
    stage.fingers.release(x, y);
    await advance(50);
    await tap(rowAt(opened, 0), name);
  };
  await order('按钮_释放');
  await until(() => client.tips.includes('放置士兵成功'));
  await advance(50);
  expect(locationOf(first!)!.x).toBeGreaterThan(0);
  // The watchman has left, so the recruit has moved up to row 0.
  await order('按钮_删除');
  await until(() => client.tips.includes('删除士兵成功'));
  await advance(50);
  // The second soldier no longer exists, and the first row is a free place.
  expect([locationOf(second!), pagesOf(opened)[0]]).toEqual([undefined, '空']);
});

it('shows each type on a page of its own, which is empty until its building stands', async () => {
  client.player.change(() => addBuilding(store, YARD, 1, freeCell(store, YARD)));
  fill(CATAPULT, RECRUIT, RECRUIT);
  const opened = await openStore();
  const seen = [];
  // The type without a building comes between the two others, so the list has to empty and fill
  // again.
  for (const tab of ['lujun', 'kongjun', 'qixie']) {
    opened.swithToTab(tab);
    await advance(50);
    const hint = opened.com.tm('文本_未建造');
    // Gives false while the hint is hidden, otherwise its text.
    seen.push([pagesOf(opened).filter((page) => page === '物品').length, pagesOf(opened).length, hint.reallyShown && hint.text]);
  }
  // Eleven is ten places and the locked one; without an airfield there isn't even a locked place.
  expect(seen).toEqual([
    [2, 11, false],
    [0, 0, '尚未建造Airfield'],
    [1, 11, false],
  ]);
});

it('calls soldiers in, the lonely ones first, and lets the ticked ones out again', async () => {
  const { player, server, tips } = client;
  player.change(() => {
    // Opens all plots, so that there is land for the soldiers who are let out later.
    store.put('CmdBase', { tlOpenMassId: masses.map(({ id }) => id) });
    for (const row of store.rows('CmdSoldier')) store.put('CmdSoldier', { status: remaining }, row.id);
  });
  const corner = freeCell(store, RECRUIT);
  // Two cells off the corner in both directions, away from the neighbours whom crowdAround would
  // count.
  const lonely = player.change(() => addSoldier(store, RECRUIT, { x: corner.x + 2, y: corner.y + 2 }));
  // Nine of ten places are taken, so only one soldier can be called in, and it has to be the
  // lonely one.
  fill(...Array.from({ length: 9 }, () => WATCHMAN));
  const opened = await openStore();
  const { com } = opened;
  await tap(com, '按钮_收');
  await until(() => locationOf(lonely)!.x === STORED.x);
  // That soldier took the last place, so now there is only the tip.
  await tap(com, '按钮_收');
  expect(tips).toContain('军营没有空位');

  await tap(com, '按钮_编辑');
  // The button is grey without ticks but still answers.
  await tap(com, '按钮_放出');
  expect(tips).toContain('请选择需要操作的士兵');
  for (const index of [0, 1]) await tap(rowAt(opened, index), '按钮_勾选');
  await tap(com, '按钮_放出');
  await until(() => tips.includes('放出成功'));
  const { tlCmdBaseStoreSoldierMove: moves } = server.lastRequest('CmdBaseBuildingMoveBatchReqMsg')!;
  // Each needs a cell of his own: the plan must reserve the first before it looks for the second.
  expect(new Set(moves.map(({ cmdBaseBuildingLocation: { x, y } }) => `${x}_${y}`)).size).toBe(2);
  expect(com.tmc('编辑').selectedPage).toBe('否');
});

it('keeps no place in the city for soldiers who stay in the store', async () => {
  const soldiers = fill(RECRUIT, RECRUIT).map((id) => store.get('CmdSoldier', String(id))!);
  const { cells, mainCityHelp } = Game.CtrlMgr.CtrlMainCity.mainCity!;
  const place = freeCell(store, RECRUIT);
  // There is land for the first soldier and none for the second, so the plan fails halfway.
  vi.spyOn(cells, 'getCanCreateBuildingGridPos').mockReturnValueOnce(place).mockReturnValue(undefined);
  expect(planRelease(soldiers)).toBeUndefined();
  // The cell reserved for the first one has been given back.
  expect(mainCityHelp.isGridCanCreateBuilding(RECRUIT, place.x, place.y)).toBe(true);
});

it('merges all idle soldiers of a type and presents the new levels in order', async () => {
  // Two of level 1 stand in the city
  fill(200_003, 200_003);
  const opened = await openStore();
  await tap(opened.com, '按钮_合成');
  const { com } = await panel(PanelSoldierStoreHeCheng);
  // Two stored soldiers and the two in the city go in, two come out.
  expect([com.tm('list1').numItems, com.tm('list2').numItems]).toEqual([4, 2]);
  await tap(com, '按钮_合成');
  // Lower levels come first, and the next one opens when the one before is closed.
  for (const level of [2, 4]) {
    const presented = await panel(PanelGetNewSoldier);
    expect(presented.com.tm('文本_等级').text).toBe(`Lv. ${level}`);
    await presented.closePanel();
  }
});

it('has new soldiers move in at once where the player wants it', async () => {
  client.player.change(() => addBuilding(store, YARD, 1, freeCell(store, YARD)));
  void Game.CtrlMgr.getCtrlSoldierStore().then((controller) => controller!.showPanelSoldierStoreSetting());
  const { com } = await panel(PanelSoldierStoreSetting);
  await tap(com, '组件_选择2');
  await until(() => com.tm('组件_选择2').tmc('状态').selectedPage === '开');
  const stores = store.rows('CmdBaseBuilding').filter(({ refId }) => refId === CAMP || refId === YARD);
  const settings = stores.map((row) =>
    infoOf(store, row, 'junying').tlCmdBaseSoldierStorePage.map(({ autoJoinIn }) => autoJoinIn),
  );
  // Both buildings carry a page for each type, and the setting of type 2, at index 1, has changed
  // in both.
  expect(settings).toEqual([
    [false, true, false],
    [false, true, false],
  ]);
});

it('stays where the player has scrolled to while soldiers move in there', async () => {
  // Sixty places with twenty soldiers leave index 24 a free place, to which the list is scrolled.
  client.player.change(() => changePage(store, 1, { num: 60 }));
  fill(...Array.from({ length: 20 }, () => RECRUIT));
  const list = (await openStore()).com.tm('list');
  list.scrollToView(24, false, true);
  const place = list.scrollPane!.scrollY;
  // Two lines of four
  fill(...Array.from({ length: 8 }, () => RECRUIT));
  await advance(50);
  // The newcomers take indexes 20 to 27, so the place at the top of the view turns into a soldier
  // while the position stays.
  expect([list.firstInView, list.scrollPane!.scrollY]).toEqual([24, place]);
});
