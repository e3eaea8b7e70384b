/*
 * Checks ModelMarch inside an entered game: where a march is at a given time, which marches count
 * as the player's, how they are called back and how many he may have. Rows are put on the side of
 * the test's server and reach the client's cache later, so the tests wait with `until` before they
 * look. Tests that need a map start with `onMap`; those on limits and research only enter the
 * game.
 */
import { expect, it, vi } from 'vitest';
import { until } from '../../../tests/kit';
import { enterGame } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { useTables } from '../../../tests/kit/tables';
import type { World } from '../../moduleWorld/world/World';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { CacheSubEnum, CmdMarchStatus } from '../../netProto/CmdInterface';
import type { CmdMarch } from '../../netProto/messages';
import { Game } from '../Game';
import { MarchReturnType } from './ModelMarch';
import type { ModelMarch } from './ModelMarch';

/** A map whose cells are 100 pixels wide and high. */
const tileMap = {
  getMapPosByGridPos: (x: number, y: number) => ({ x: x * 100, y: y * 100 }),
  // Rounds down to the cell, so the point (150, 200) lies in cell (1, 2).
  getGridPosByMapPos: (x: number, y: number) => ({ x: Math.floor(x / 100), y: Math.floor(y / 100) }),
};

/**
 * The march takes 100 seconds from cell (0, 0) to cell (3, 4), which is (300, 400) in pixels; at
 * 150 it is half way, at (150, 200).
 */
const way = { fromX: 0, fromY: 0, toX: 3, toY: 4, startTime: 100, endTime: 200 };
const { march_mass, collect, collect_defend, join_mass, march_to, wait_mass } = CmdMarchStatus;

async function onMap(): Promise<{ game: Player; model: ModelMarch; march: (row: Partial<CmdMarch>) => Promise<CmdMarch> }> {
  const game = await enterGame();
  Object.assign(game.server.answers, {
    CmdMarchMidwayReturnReqMsg: () => ({}),
    CmdLeagueMassDissolveReqMsg: () => ({ cmdLeagueMass: {} }),
    CmdLeagueMassCallBackReqMsg: () => ({}),
  });
  // The controller has to be there before the next line can spy on its `world`.
  await Game.CtrlMgr.getCtrlWorld();
  vi.spyOn(Game.CtrlMgr.CtrlWorld!, 'world', 'get').mockReturnValue({ tileMap } as World);
  await Game.AppGameCacheMgr.getSubCache(CacheSubEnum.Sub_CmdMarchEnum);
  const playerId = Game.ModelMgr.ModelPlayer.getCmdPlayer()!.id;
  const march = async (row: Partial<CmdMarch>): Promise<CmdMarch> => {
    // `row` is spread last, so a test can replace the owner or the way; without a `playerId` the
    // march is the player's own.
    game.player.put('CmdMarch', { playerId, ...way, ...row }, row.id);
    // Waits for the status alone: putting the same id again with an unchanged status would return
    // before the new row has arrived.
    await until(() => GameCacheMgr.instance.get('CmdMarch', row.id)?.cmdMarchStatus === row.cmdMarchStatus);
    return GameCacheMgr.instance.get('CmdMarch', row.id)!;
  };
  return { game, model: Game.ModelMgr.ModelMarch, march };
}

it.each([
  { what: 'half the way', at: 150, change: {}, place: [150, 200] },
  { what: 'beyond the target', at: 250, change: {}, place: [450, 600] },
  { what: 'on the way back', at: 125, change: {}, isOutbound: false, place: [225, 300] },
  {
    what: 'sped up',
    at: 160,
    change: { endTime: 170, cmdMarchLastSpeed: { speedTime: 150, speedLineRatio: 0.5 } },
    place: [225, 300],
  },
  {
    what: 'sped up before it left',
    at: 150,
    change: { cmdMarchLastSpeed: { speedTime: 100, speedLineRatio: 0.5 } },
    place: [150, 200],
  },
  { what: 'there at once', at: 100, change: { endTime: 100 }, place: [300, 400] },
  { what: 'where it began', at: 150, change: { toX: 0, toY: 0 }, place: [0, 0] },
])('knows where a march is: $what', async ({ at, change, isOutbound, place }) => {
  const { model, march } = await onMap();
  const row = await march({ id: 1, cmdMarchStatus: march_to, ...change });
  // Rows hold seconds, the model is asked in milliseconds. Beyond the target the place runs on in
  // a straight line: at 250, one and a half times the way gives (450, 600). Sped up at 150 with
  // half the way done, the march covers half of the rest by 160, as 10 of the remaining 20 seconds
  // have passed: 0.5 + 0.25 of the way is (225, 300). When the speed-up falls on the start time,
  // its ratio doesn't count.
  const { x, y } = model.getMarchCurMapPos(row, at * 1000, isOutbound)!;
  expect([x, y]).toEqual(place);
});

it('keeps the marches of the player alone, until he leaves the map', async () => {
  const { game, model, march } = await onMap();
  await march({ id: 1, cmdMarchStatus: collect_defend, toType: 7 });
  await march({ id: 2, playerId: 5n, cmdMarchStatus: march_to, toX: 9, toY: 9 });
  const known = (): unknown[] => [
    model.getMyCmdMarch()?.keys,
    model.isHaveMarchGoingToXY(3, 4),
    model.isHaveMarchGoingToXY(9, 9),
    model.isHaveMarchStatus_collect_defend(7),
  ];
  // March 2 belongs to player 5, so neither its key nor its target (9, 9) shows up.
  expect(known()).toEqual([['1'], true, false, true]);
  game.player.remove('CmdMarch', { id: 1 }, 1);
  await until(() => !model.isHaveMarch());
  model.clear();
  expect(known()).toEqual([undefined, false, false, false]);
  // The server never removed march 2, so it is `clear` that empties the cache of other players'
  // marches too.
  expect(GameCacheMgr.instance.getValues('CmdMarch')).toEqual([]);
});

it.each([
  { what: 'one that gathers', status: collect, asks: ['CmdMarchMidwayReturnReqMsg', { id: 1, midX: 1, midY: 2 }] },
  { what: 'one that holds a field', status: collect_defend, asks: ['CmdMarchMidwayReturnReqMsg', { id: 1, midX: 3, midY: 4 }] },
  {
    what: 'a rally that gathers',
    status: wait_mass,
    asks: ['CmdLeagueMassDissolveReqMsg', { leagueMassId: 8, curLocationX: 0 }],
  },
  { what: 'a rally on its way', status: march_mass, asks: ['CmdLeagueMassDissolveReqMsg', { curLocationX: 1, curLocationY: 2 }] },
] as const)('calls back $what', async ({ status, asks: [request, content] }) => {
  const { game, model, march } = await onMap();
  const row = await march({ id: 1, cmdMarchStatus: status, leaguemassId: 8 });
  // Half way between 100 and 200 seconds, so a march under way is in cell (1, 2). One that holds a
  // field is called back from its target (3, 4), and a rally that still gathers from where it
  // starts, with x at 0.
  Game.ModelMgr.ModelTime.millisecondServerTime = 150_000;
  expect(model.doMarchReturn(row)).toBe(true);
  await until(() => !!game.server.lastRequest(request));
  // Compares only the fields named in the table; the request may hold more.
  expect(game.server.lastRequest(request)).toMatchObject(content);
});

it("takes the player's own march out of a rally, whichever row was tapped", async () => {
  const { game, model, march } = await onMap();
  await march({ id: 1, cmdMarchStatus: collect });
  const leader = await march({ id: 2, playerId: 5n, cmdMarchStatus: march_mass, leaguemassId: 8 });
  // The player's march 1 gathers on its own and has no part in this rally, so there is nothing to
  // call back.
  expect(model.doMarchReturn(leader, MarchReturnType.CallBack)).toBe(false);
  await march({ id: 3, cmdMarchStatus: join_mass, massMarchId: 2, leaguemassId: 8 });
  expect(model.doMarchReturn(leader)).toBe(true);
  await until(() => !!game.server.lastRequest('CmdLeagueMassCallBackReqMsg'));
  // The rally is that of the tapped row, but the march is the player's own 3, tied to the leader's
  // by `massMarchId` 2.
  expect(game.server.lastRequest('CmdLeagueMassCallBackReqMsg')).toEqual({ leagueMassId: 8, marchId: 3 });
});

it('remembers the last ten that were called back', async () => {
  const { model, march } = await onMap();
  const row = await march({ id: 1, cmdMarchStatus: march_to });
  // An ordinary march on its way isn't called back by this method; `doMarchReturn2` takes it and
  // remembers its id.
  expect(model.doMarchReturn(row)).toBe(false);
  model.doMarchReturn2(row);
  expect(model.checkIsOptReturnMarch(1)).toBe(true);
  // Ids 2 to 11 are ten more, which pushes out 1, the oldest.
  for (let id = 2; id <= 11; id++) model.addOptReturnMarch({ ...row, id });
  expect([1, 2, 11].map((id) => model.checkIsOptReturnMarch(id))).toEqual([false, true, true]);
});

it.each([
  { pays: true, token: true, limits: [4, 4] },
  { pays: false, token: true, limits: [2, 3] },
  { pays: true, token: false, limits: [3, 3] },
  { pays: true, token: true, hasBuff: true, hasOrnament: true, limits: [6, 5] },
])('knows before the map is seen how many can march: %j', async ({ pays, token, hasBuff, hasOrnament, limits }) => {
  const { player } = await enterGame();
  const model = Game.ModelMgr.ModelMarch;
  const { ModelFunctionLimit, ModelPlayer, ModelTime } = Game.ModelMgr;
  vi.spyOn(Game.AppSdk, 'isShowPayBtn').mockReturnValue(pays);
  vi.spyOn(ModelFunctionLimit, 'isFunctionLimitByKey').mockReturnValue(token);
  vi.spyOn(ModelPlayer, 'isUsingOrnamentByKey').mockReturnValue(!!hasOrnament);
  // Over, but not yet taken away
  const endTime = ModelTime.serverTime! - 1;
  if (hasBuff) player.put('CmdBuff', { buffKey: '2_1', type: 2, subType: 1, endTime, effect: [] }, '2_1');
  player.put('CmdMarchQueue', { maxQueue: 4 });
  await until(() => model.marchTotalCnt === 4);
  // The first number is the limit of queues, the second that of marches in all. Measured against 4
  // and 4, going without the pay button costs 2 and 1, and going without the function behind the
  // token costs 1 and 1. The buff and the ornament together add 2 and 1.
  expect([model.maxQueueNumLimit, model.marchTotalCntLimit]).toEqual(limits);
});

it('counts the marches that research has brought from level 30 on', async () => {
  const { player } = await enterGame();
  player.put('CmdPlayer', { level: 30 });
  // Only effects of type 2 and subType 1 count as marches here, as the row for
  // `march_queue_times_inc` says.
  const effect = (subType: number, number: number) => [{ type: 2, subType, number }];
  useTables({
    RefPlayerPropertyKey: [{ id: 1, key: 'level' }],
    RefSystemEffectSub: [{ key: 'march_queue_times_inc', type: 2, subType: 1 }],
    RefTechLevel: [
      { id: 300_013, level: 0, effect: effect(1, 1) },
      { id: 300_013, level: 1, effect: effect(2, 5) },
      { id: 300_013, level: 2, effect: effect(1, 2) },
      { id: 300_013, level: 3, effect: effect(1, 4) },
    ],
  });
  const model = Game.ModelMgr.ModelMarch;
  player.put('CmdTech', { refId: 300_013, level: 0 }, 300_013);
  await until(() => model.getAddMarchCountFromTech() === 1);
  player.put('CmdTech', { refId: 300_013, level: 2 }, 300_013);
  // Levels add up to the one reached: 1 from level 0 and 2 from level 2. The 5 of level 1 has
  // another subType, and level 3 isn't reached yet.
  await until(() => model.getAddMarchCountFromTech() === 3);
  player.put('CmdPlayer', { level: 29 });
  // The research is still there, but below level 30 it counts for nothing.
  await until(() => model.getAddMarchCountFromTech() === 0);
});
