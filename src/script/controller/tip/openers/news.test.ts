/*
 * Checks what the game tells a player unasked: that his city was moved, how his armies fare and
 * what they bring, new ornaments, and soldiers from new land. Most tests change the server's store
 * or push a message, wait until `GameCacheMgr` has the change, and then look at tips, panels,
 * spies or sounds. For ornaments and land the event is dispatched directly, with small tables in
 * place of the real ones.
 */
import { expect, it, vi } from 'vitest';
import { advance, tap, until } from '../../../../../tests/kit';
import { enterGame, panel, settled } from '../../../../../tests/kit/game';
import { useTables } from '../../../../../tests/kit/tables';
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { FW } from '../../../../framework/FW';
import { CacheSubEnum, CmdMarchStatus } from '../../../../netProto/CmdInterface';
import type { World } from '../../../../moduleWorld/world/World';
import { EventCenterEventType } from '../../EventCenter';
import { Game } from '../../../Game';
import { PanelDestroyedTips } from '../PanelDestroyedTips';

it('tells that the city was moved, once a tutorial leaves room for it, and shows where it is', async () => {
  const { player } = await enterGame();
  player.put('CmdPlayer', { x: 12, y: 34 });
  let isGuided = true;
  // The getters read `isGuided` at each access, so that the test can end the tutorial later by an
  // assignment.
  vi.spyOn(Game.CtrlMgr.CtrlGuide, 'isForced', 'get').mockImplementation(() => isGuided);
  vi.spyOn(Game.CtrlMgr.CtrlGuide, 'isGuideRunning', 'get').mockImplementation(() => isGuided);
  vi.spyOn(Game, 'onWorld', 'get').mockReturnValue(true);
  const cameraAtGridPos = vi.fn<(gx: number, gy: number) => void>();
  // The controller of the world is loaded on demand; `CtrlWorld` must be there before its `world`
  // can be replaced.
  await Game.CtrlMgr.getCtrlWorld();
  vi.spyOn(Game.CtrlMgr.CtrlWorld!, 'world', 'get').mockReturnValue({ cameraAtGridPos } as Partial<World> as World);
  // Both pushes arrive during the tutorial, and neither may open a panel yet. Later a single tap
  // leaves no panel behind and moves the camera once.
  player.push('CmdWorldSelfPointBroMsg', { status: 2 });
  player.push('CmdWorldSelfPointBroMsg', { status: 1 });
  await settled();
  expect(FW.GamePanelMgr.isNoPanel()).toBe(true);
  isGuided = false;
  await tap((await panel(PanelDestroyedTips)).com, '按钮_确定');
  await settled();
  // The camera goes to 12, 34, where the player's own data has the city.
  expect([cameraAtGridPos.mock.calls, FW.GamePanelMgr.isNoPanel()]).toEqual([[[12, 34]], true]);
});

it('tells nobody who has left meanwhile that the city was moved', async () => {
  const { player } = await enterGame();
  let isGuided = true;
  vi.spyOn(Game.CtrlMgr.CtrlGuide, 'isForced', 'get').mockReturnValue(true);
  vi.spyOn(Game.CtrlMgr.CtrlGuide, 'isGuideRunning', 'get').mockImplementation(() => isGuided);
  vi.spyOn(Game.CtrlMgr.CtrlLogin, 'loadSceneLogin').mockResolvedValue(undefined);
  player.push('CmdWorldSelfPointBroMsg', { status: 1 });
  // Lets the message begin its wait for the end of the tutorial before the player leaves.
  await settled();
  await Game.GameUtil.exitGameToLogin();
  // The tutorial ends only after he has left. What was waiting could go on now, and must find that
  // he is gone.
  isGuided = false;
  // The clouds part
  await advance(1000);
  await settled();
  expect(FW.GamePanelMgr.isNoPanel()).toBe(true);
});

// Only a change of status counts, and only for the player's own army, on its way to a resource,
// while he looks at the world. The last four cases each break one of these conditions: a new
// `endTime` alone, a player as the target, a view of the city, an army of somebody else.
it.each([
  { toType: 'gold', change: { cmdMarchStatus: CmdMarchStatus.collect }, tips: ['采集已到达'] },
  { toType: 'oil', change: { cmdMarchStatus: CmdMarchStatus.march_back }, tips: ['采集返回'] },
  { toType: 'gold', change: { endTime: 9 }, tips: [] },
  { toType: 'player', change: { cmdMarchStatus: CmdMarchStatus.march_back }, tips: [] },
  { toType: 'gold', change: { cmdMarchStatus: CmdMarchStatus.collect }, tips: [], isCity: true },
  { toType: 'gold', change: { cmdMarchStatus: CmdMarchStatus.collect }, tips: [], isOther: true },
])('tells $tips of an army on its way to $toType: $change', async ({ toType, change, tips, isCity, isOther }) => {
  const game = await enterGame();
  vi.spyOn(Game, 'onWorld', 'get').mockReturnValue(!isCity);
  const id = Game.ModelMgr.ModelPlayer.getCmdPlayer()!.id;
  const type = Game.RefMgr.RefWorldTypeKey.getData(toType)!.id;
  // Marches have to be subscribed to before the changes below can reach the cache.
  await Game.AppNetwork.send('CmdCacheSubReqMsg', { tlCacheSubEnum: [CacheSubEnum.Sub_CmdMarchEnum] });
  game.player.put(
    'CmdMarch',
    { id: 1, playerId: isOther ? id + 1n : id, toType: type, cmdMarchStatus: CmdMarchStatus.march_to },
    1,
  );
  // The army must be known as marching first. Without this wait there would be no earlier status
  // to compare the change with.
  await until(() => !!GameCacheMgr.instance.get('CmdMarch', 1));
  game.player.put('CmdMarch', change, 1);
  await settled();
  await advance(100);
  expect(game.tips).toEqual(tips);
});

it('shows what an army has brought home', async () => {
  const { player } = await enterGame();
  const { gold, id: playerId } = player.store.get('CmdPlayer')!;
  await Game.AppNetwork.send('CmdCacheSubReqMsg', { tlCacheSubEnum: [CacheSubEnum.Sub_CmdMarchEnum] });
  player.put('CmdMarch', { id: 1, playerId, cmdMarchStatus: CmdMarchStatus.march_back }, 1);
  await until(() => !!GameCacheMgr.instance.get('CmdMarch', 1));
  const shown = vi.spyOn(Game.CtrlMgr.CtrlTip, 'showTipPropertyIntroText');
  // The army vanishes and the gold grows in one change, as the spoils are told from what the
  // player has gained when the army is gone.
  player.change(() => {
    player.store.remove('CmdMarch', { id: 1 }, 1);
    player.store.put('CmdPlayer', { gold: String(Number(gold) + 620) });
  });
  await until(() => shown.mock.calls.length > 0);
  // Shown is the gain of 620, not the new total.
  expect(shown.mock.calls.map(([, , key, amount]) => [key, amount])).toEqual([['gold', '620']]);
});

it('presents an ornament once, and tells then what came instead of it', async () => {
  const { player } = await enterGame();
  player.put('CmdOrnament', { refId: 3, type: 1, isUsed: false }, 3);
  useTables({
    RefOrnament: [
      { id: 1, name: 'Tower', worldTypeId: 9, repeatReward: [{ refId: 11, number: 50 }] },
      { id: 2, name: 'Ghost' },
      { id: 3, name: 'Owned', worldTypeId: 9, repeatReward: [{ refId: 12, number: 5 }] },
    ],
    RefWorldType: [{ id: 9 }],
  });
  await until(() => !!GameCacheMgr.instance.get('CmdOrnament', 3));
  // He enters with it
  Game.CtrlMgr.CtrlTip.onEnterGame();
  const told: unknown[] = [];
  vi.spyOn(Game.CtrlMgr.CtrlUI, 'showPanelGetNewOrnamet').mockImplementation((refId) => void told.push(refId));
  // Keeps just the numbers: how many ornaments came, and how much was given for them.
  vi.spyOn(Game.CtrlMgr.CtrlUI, 'showPanelExChangeTips').mockImplementation(
    async (...goods) => void told.push(goods.map((each) => each.number)),
  );
  // Ornament 1 is new at first and is presented. Then two more come, and 2 times 50 make 100.
  // Ornament 2 has no `worldTypeId` and is passed over both times. Ornament 3 was owned from the
  // start, so even its first arrival is exchanged, for 1 times 5.
  for (const [refId, count] of [
    [1, 1],
    [1, 2],
    [2, 1],
    [2, 1],
    [3, 1],
  ] as const)
    Game.dispatchEvent(EventCenterEventType.getOrnament, refId, count);
  expect(told).toEqual([1, [2, 100], [1, 5]]);
});

// Only the first id is in `RefSoldier`; the other brings something that isn't a soldier, and no
// sound.
it.each([
  { refId: 200_001, sounds: ['shibingzhaomuwancheng'] },
  { refId: 100_001, sounds: [] },
])('sounds when new land brings soldiers: $refId', async ({ refId, sounds }) => {
  const game = await enterGame();
  game.player.put('CmdBase', { tlOpenMassId: [1, 2, 3] });
  // The opened land must be in the cache before the event comes.
  await until(() => GameCacheMgr.instance.get('CmdBase')?.tlOpenMassId.length === 3);
  // Of the three open pieces of land, two have `massType` 1. That fits the row with number 2,
  // whose `initBuild` names what the land brings.
  useTables({
    RefBaseMass: [0, 1, 1].map((massType, i) => ({ id: i + 1, massType })),
    RefBaseMassOpen: [{ number: 2, initBuild: [{ refId, number: 1 }] }],
    RefSoldier: [{ id: 200_001 }],
    RefMusic: [],
  });
  // Drops what entering the game has sounded, so that only the event counts.
  game.sounds.length = 0;
  Game.dispatchEvent(EventCenterEventType.openMassPass, 3);
  expect(game.sounds).toEqual(sounds);
});
