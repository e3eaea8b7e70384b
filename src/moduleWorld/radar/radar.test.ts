/*
 * Plays the radar from the outside: a player enters the world, opens the map from the HUD, taps on
 * it, and the tests look at texts, markers, open panels and where the world's camera ends up. Each
 * test starts with a fresh client from `beforeEach`. What the server says is set by replacing an
 * entry of `client.server.answers`, before `openRadar` if the first drawing is to show it. Time is
 * moved on with `advance`, or by `until` up to a condition.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { advance, tap, texts, until } from '../../../tests/kit';
import { panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { isDrawn, layersOf, markersOn } from '../../../tests/kit/radar';
import { CITY, enterWorld, worldPoint } from '../../../tests/kit/world';
import { FW } from '../../framework/FW';
import type { CmdWorldMajorCityLeague } from '../../netProto/messages';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import type { Sent } from '../../script/net/messages';
import { serverNow } from '../../script/utils/serverCalendar';
import type { Component } from '../../uikit';
import { PanelRadarMap } from './PanelRadarMap';
import { PanelRadarUILeft } from './PanelRadarUILeft';
import { RadarMapShowType } from './RadarMapShowType';
import type { TappedOnRadar } from './RadarTaps';

type Zone = Sent<CmdWorldMajorCityLeague>;

const STRONGHOLD = 601;
const HELD = 1;
/**
 * These two have the same values as their namesakes in `attackable.ts`.
 */
const RECOVERING = 2;

let client: Player;
beforeEach(async () => {
  // The mode is static and outlives the panel, so one test would otherwise hand its mode to the
  // next.
  PanelRadarMap.showType = undefined;
  client = await enterWorld();
});

/**
 * Tests tell holders apart by id or by picture; the rest is filler.
 */
const holder = (id: number, img: string) => ({ id: BigInt(id), name: '', gender: 1, level: 1, img, headFrameRefId: 0 });

/** What the server tells of some zones, and nothing else. */
function tellOf(...zones: Zone[]): void {
  // Stands for every later request as well, until it is replaced.
  client.server.answers.CmdWorldRadarReqMsg = () => ({ tlCmdWorldMajorCityLeague: zones });
}

async function openRadar() {
  const bottom = FW.GameUIMgr.getGameUIByClassName('UIMainBottomWorld')!;
  await tap(bottom.com!, '按钮_雷达地图');
  const map = await panel(PanelRadarMap);
  const bar = await panel(PanelRadarUILeft);
  // The panel is there before its zones are, and a tap on a tile not yet laid would go to the
  // land.
  await until(() => isDrawn(map));
  return { map, bar };
}

const isOpen = (name: string): boolean => !!FW.GamePanelMgr.getGamePanelByClassName(name);
/**
 * Counts from the start of the client, so tests compare two readings.
 */
const asked = (): number => client.server.received.filter((name) => name === 'CmdWorldRadarReqMsg').length;

it('opens from the HUD with all strongholds, shows zones at a tap, and closes as a whole', async () => {
  const { bar, map } = await openRadar();
  expect(texts(map.com).filter((text) => text === '可攻占').length).toBeGreaterThan(5);
  await tap(bar.com, '组件_模式_区域');
  expect(texts(map.com)).toEqual(expect.arrayContaining(['Emberreach', "Lion's Gate"]));
  await tap(bar.com, '隐藏格子');
  // Longer than the 500 milliseconds of the fade, so the alpha has reached its end.
  await advance(600);
  expect(map.com.getChild('gridLayer')!.alpha).toBe(0);
  await tap(bar.com, '按钮_返回');
  await settled();
  expect([isOpen('PanelRadarMap'), isOpen('PanelRadarUILeft')]).toEqual([false, false]);
  // The mode stays, the grid is back
  const again = await openRadar();
  expect(again.bar.com.tmc('显示模式').selectedPage).toBe('区域模式');
});

it('marks the own city where the world has it, and leads there', async () => {
  // In zone mode a tile doesn't take the tap, which can thus reach the land under the marker.
  PanelRadarMap.showType = RadarMapShowType.WorldZoneType;
  const { map } = await openRadar();
  const [own] = markersOn(map, 5);
  const { x, y } = own!.localToGlobal(28, 12);
  await tap({ x, y: y + 2 });
  await until(() => !isOpen('PanelRadarMap') && !isOpen('PanelRadarUILeft'));
  const { x: gx, y: gy } = Game.CtrlMgr.CtrlWorld!.world!.getStageCenterGridPos();
  // The tap goes through pixels, so the cell is met only roughly. Rows count half: 2 columns and 4
  // rows off give about 2.8, which still passes.
  expect(Math.hypot(gx - CITY.x, (gy - CITY.y) / 2)).toBeLessThan(3);
});

it('opens the card of a stronghold beside its zone, and goes there from it', async () => {
  const { map } = await openRadar();
  // Cell 180, 200 is where the radar expects the city of zone 3005; at another cell no card would
  // open.
  const city = worldPoint(STRONGHOLD, 180, 200, {}, ['CmdWorldMajorCityExtend', { worldZoneId: 3005, status: RECOVERING }]);
  let isSeen = true;
  // Looks at `isSeen` anew for each request, so the city can vanish halfway through the test.
  client.server.answers.CmdWorldInfoReqMsg = () => ({ tlCmdWorldPoint: isSeen ? [city] : [] });
  const cards: TappedOnRadar[] = [];
  // Takes the place of the real method on this one object, so that the card's data can be read
  // without opening it.
  Object.assign(Game.CtrlMgr.CtrlWorld!, { showPanelWorldMajorCityInfo: (card: TappedOnRadar) => cards.push(card) });
  // The fifth zone of the third row
  const { height, width, x, y } = map.com.tm('顶点');
  // The middle of the tile: four whole widths and a half, and three heights and a half, as rows
  // start one height below the template cell.
  await tap(map.com.localToGlobal(x + 4.5 * width, y + 3.5 * height));
  await until(() => cards.length > 0);
  const [{ callbackGo, worldItem }] = cards as [TappedOnRadar];
  expect(worldItem.getCmdWorldPoint()).toMatchObject({ minX: 4 * 40 + 20, minY: 2 * 80 + 40 });
  const found = vi.fn<(...cell: number[]) => void>();
  Game.addListener(EventCenterEventType.findWorldGxGy, client, found);
  // From here on the world doesn't tell of the city, so there is nothing to mark when the camera
  // arrives.
  isSeen = false;
  await callbackGo(worldItem);
  await advance(3000);
  // Three seconds pass without a find, though the radar has long closed.
  expect([found.mock.calls, isOpen('PanelRadarMap')]).toEqual([[], false]);
  // News of it comes late
  Game.ModelMgr.ModelWorldItem.setCmdWorldPoint(city);
  // The mark was still waiting for the city and is set as soon as the model knows it.
  await until(() => found.mock.calls.length > 0);
  Game.removeCallerListener(client);
  // Exactly one call: the wait ends with the first find.
  expect(found.mock.calls).toEqual([[180, 200]]);
});

it.each([
  { what: 'a monster stands', worldType: 201 },
  { what: 'nothing stands', worldType: undefined },
])('leads to the place without a card where $what instead of a stronghold', async ({ worldType }) => {
  const { map } = await openRadar();
  // Both cases answer properly, one with a point of another type and one with an empty list, and
  // neither may open a card.
  client.server.answers.CmdWorldInfoReqMsg = () => ({ tlCmdWorldPoint: worldType ? [worldPoint(worldType, 180, 200)] : [] });
  const { height, width, x, y } = map.com.tm('顶点');
  await tap(map.com.localToGlobal(x + 4.5 * width, y + 3.5 * height));
  await until(() => !isOpen('PanelRadarMap'));
  // An exact cell, unlike after a tap on the land, since it is worked out from the zone's number.
  expect(Game.CtrlMgr.CtrlWorld!.world!.getStageCenterGridPos()).toMatchObject({ x: 180, y: 200 });
});

it('leads to the corners of the world without a card', async () => {
  const { bar, map } = await openRadar();
  // The map opens in its middle, with something to see on both sides.
  expect([bar.btnLeft.visible, bar.btnRight.visible]).toEqual([true, true]);
  await tap(bar.com, '按钮_左箭头');
  await advance(500);
  // At the left end x is 0 and only the arrow to the right is left.
  expect([map.com.x, bar.btnLeft.visible, bar.btnRight.visible]).toEqual([0, false, true]);
  // The first zone of the last row
  const { height, width, x, y } = map.com.tm('顶点');
  await tap(map.com.localToGlobal(x + width / 2, y + 8.5 * height));
  await until(() => !isOpen('PanelRadarMap'));
  // Zone 8001 is column 1 of row 8: x stays 20, and y is 40 + 7 * 80 = 600.
  expect(Game.CtrlMgr.CtrlWorld!.world!.getStageCenterGridPos()).toMatchObject({ x: 20, y: 600 });
});

it('asks once a second while the times of several holders have run out, and shows who follows them', async () => {
  const ended = [1, 2, 3, 4, 5].map((column) => 3000 + column);
  // All five end at the same moment, which is what could multiply the requests.
  const time = serverNow() + 5;
  tellOf(
    ...ended.map((worldZoneId) => ({
      worldZoneId,
      status: HELD,
      endTime: time,
      cmdBasePlayer: holder(70, 'heads/avatar02.png'),
    })),
  );
  const { map } = await openRadar();
  const faces = (): string[] =>
    (layersOf(map)[1]!.children as readonly Component[])
      .filter((detail) => detail.getController('类型')!.selectedPage === '玩家')
      .map((detail) => (detail.tm('组件_通用_头像', '组件_头像') as Component).icon);
  expect(new Set(faces()).size).toBe(1);
  const before = asked();
  const [old] = faces();
  // Runs until about four seconds after the end, however long the opening took.
  await advance((time - serverNow() + 4) * 1000);
  expect(asked() - before).toBeGreaterThan(2);
  // Three to five requests fit one a second for all zones together; one a second for each of the
  // five would give far more.
  expect(asked() - before).toBeLessThan(6);
  // The new holder has another picture and an end well ahead, so the next answer settles all five
  // zones.
  tellOf(
    ...ended.map((worldZoneId) => ({
      worldZoneId,
      status: HELD,
      endTime: serverNow() + 99,
      cmdBasePlayer: holder(71, 'heads/avatar03.png'),
    })),
  );
  await advance(3000);
  // Five faces remain, none of them the old one, so details were changed and not added.
  expect([faces().length, faces().includes(old!)]).toEqual([5, false]);
});

it('marks what a player with a league can attack, where each mode has room for it', async () => {
  client.player.put('CmdPlayer', { level: 30 });
  client.player.put('CmdPlayerLeagueInfo', { leagueId: 1n, code: 'OAK', leagueName: 'Oak' });
  // Only 3003 has recovered by now; 3004 has the same status but ends ten minutes later.
  const past = serverNow() - 1;
  tellOf(
    { worldZoneId: 3003, status: RECOVERING, endTime: past },
    { worldZoneId: 3004, status: RECOVERING, endTime: past + 600 },
    { worldZoneId: 3005, status: HELD },
    // At peace, and for players of level 32 and up
    { worldZoneId: 3006, status: HELD, flag: true, endTime: past + 600, cmdBasePlayer: holder(70, '') },
    { worldZoneId: 4004, status: HELD },
    // Of the league
    { worldZoneId: 3002, status: HELD, leagueId: 1n, endTime: past + 600, cmdBasePlayer: holder(71, '') },
  );
  const { bar, map } = await openRadar();
  // The two are 3003, which has recovered, and 3005, which is held without a holder. The others
  // fail by time, level, kind or league.
  expect([markersOn(map, 6).length, markersOn(map, 7).length]).toEqual([2, 1]);
  const { x, y } = markersOn(map, 6)[0]!;
  await tap(bar.com, '组件_模式_区域');
  // The same two zones stay marked, while the marker of the other type is shown among strongholds
  // only.
  expect([markersOn(map, 6).length, markersOn(map, 7).length]).toEqual([2, 0]);
  // The marker moves within its zone, as each mode leaves another spot free.
  expect([markersOn(map, 6)[0]!.x - x, markersOn(map, 6)[0]!.y - y]).toEqual([52, -68]);
});

it('shows friends among the zones only, also while it is drawn', async () => {
  client.server.answers.CmdWorldRadarReqMsg = () => ({ memberTlCmdWorldPosition: [{ x: 40, y: 40 }] });
  // Not through `openRadar`, which would wait until all is drawn and miss what shows up in
  // between.
  await tap(FW.GameUIMgr.getGameUIByClassName('UIMainBottomWorld')!.com!, '按钮_雷达地图');
  const map = await panel(PanelRadarMap);
  let seen = 0;
  await until(() => {
    // Adds up at every look during the drawing, so even a marker that shows only briefly makes the
    // sum differ from 0.
    seen += markersOn(map, 2).length;
    return isDrawn(map);
  });
  await tap((await panel(PanelRadarUILeft)).com, '组件_模式_区域');
  expect([seen, markersOn(map, 2).length]).toEqual([0, 1]);
});

it('counts down to the day on which strongholds open, and marks none before', async () => {
  client.player.put('CmdPlayer', { level: 30 });
  client.player.put('CmdPlayerLeagueInfo', { leagueId: 1n, code: 'OAK', leagueName: 'Oak' });
  vi.spyOn(Game.ModelMgr.ModelFunctionLimit, 'getServerStartDateTimeByKey').mockReturnValue(9);
  // Would be open to attack by its own time, so only the opening day can keep the marker away.
  tellOf({ worldZoneId: 3003, status: RECOVERING, endTime: serverNow() - 1 });
  const { map } = await openRadar();
  // Details lie row by row with eight to a row, so zone 3003 has index 2 * 8 + 2 = 18.
  const state = (): string => (layersOf(map)[1]!.children[18] as Component).getChild('文本_状态')!.text;
  // Any second from 1 to 9 will do, since opening the radar takes some of the time.
  expect([state(), markersOn(map, 6).length]).toEqual([expect.stringMatching(/^00:00:0[1-9]$/), 0]);
  // Outlasts the countdown whatever was left of it.
  await advance(10_000);
  expect(state()).toBe('可攻占');
});

it('shows what the player has done this week as it changes', async () => {
  const { bar } = await openRadar();
  // Put in while the bar is open, so the texts have to follow the model without a new opening.
  client.player.put('CmdMajorCityPlayer', { playerId: client.player.role!.id, shareTimes: 2, aidRewardTimes: 4 });
  await advance(100);
  expect(texts(bar.com)).toEqual(expect.arrayContaining(['要塞奖励次数：2/3', '协防要塞次数：4/5']));
});
