import { beforeEach, expect, it, vi } from 'vitest';
import { advance, tap, texts, until } from '../../../tests/kit';
import { enterGame, open, panel, settled, sleep } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { addSoldier } from '../../../localserver/game/city/buildings';
import { joinLeague } from '../../../localserver/game/people/leagues';
import { BIRTH_ZONE } from '../../../localserver/game/world/land';
import { BEASTS } from '../../../localserver/game/world/things';
import { worldOf } from '../../../localserver/game/world/World';
import type { World } from '../../../localserver/game/world/World';
import { FW } from '../../framework/FW';
import type { PanelWorldMarch } from '../../moduleBattle/deployment/PanelWorldMarch';
import { PanelTip } from '../../script/controller/tip/boxes/PanelTip';
import { UIMainRight } from '../../script/controller/hud/right/UIMainRight';
import { Game } from '../../script/Game';
import type { Component, ViewAt } from '../../uikit';
import { PanelLeagueBattleAutoJoin } from './PanelLeagueBattleAutoJoin';
import { PanelLeagueBattleEnter } from './PanelLeagueBattleEnter';
import { PanelLeagueBattleJoin } from './PanelLeagueBattleJoin';
import { PanelLeagueBattleRecords } from './PanelLeagueBattleRecords';

let game: Player;
let world: World;
beforeEach(async () => {
  game = await enterGame();
  const { player, server } = game;
  player.change(() => {
    joinLeague(player.store);
    player.store.put('CmdPlayer', { level: 10, stamina: 100 });
  });
  world = worldOf(server);
  void world.run();
  vi.spyOn(world, 'random').mockReturnValue(0.99);
  player.change(() => world.settle(player.role!, BIRTH_ZONE));
});

const isOpen = (): boolean => !!FW.GamePanelMgr.getGamePanelByClass(PanelLeagueBattleJoin);

async function show(id?: number) {
  if (id) void (await Game.CtrlMgr.getCtrlLeague())!.showPanelLeagueBattleJoin({ id });
  const { com } = await panel(PanelLeagueBattleJoin);
  await until(() => com.tm('列表').numItems > 0);
  return com;
}

it('lets the player join friends, and leave them', async () => {
  world.rallies.callFriend(game.player.role!);
  const [leader] = world.rallies.in(1n);
  world.rallies.inviteFriend(leader!, true);
  // The HUD tells of it
  const { parent } = FW.GameUIMgr.getGameUI(UIMainRight)!.getBtnByComFlag('btn_lianmeng');
  const tip = (): Component => parent!.children.at(-1) as Component;
  await until(() => !!tip().tm('文本_内容')?.text.includes('Isolde'));
  await tap(tip());
  const com = await show();
  const row = com.tm('列表').getChildAt(1) as ViewAt<'ui://league/组件_联盟_加入战斗_成员'>;
  // News of the rally are on their way to him
  game.server.misbehaviour.delay = 400;
  game.server.pushAll('CmdLeagueMassChangeBroMsg', { leagueMassId: leader!.id });
  await advance(50);
  await tap(row);
  await until(() => row.tmc('容器').selectedIndex > 0);
  game.server.misbehaviour.delay = 0;
  expect(row.tm('列表_士兵').numItems).toBeGreaterThan(0);
  await tap(row);
  expect(row.tmc('容器').selectedIndex).toBe(0);
  await tap(com, '按钮_参与集结');
  const march = await panel<PanelWorldMarch>('PanelWorldMarch');
  // All soldiers have taken their places
  await settled();
  await tap(march.com.tm('组件_布阵'), '按钮_战斗');
  await until(() => com.tmc('按钮').selectedPage === '已参加');
  expect(texts(com)).toContain('部队 3/5');
  await tap(com, '按钮_召回');
  await tap((await panel(PanelTip)).com, '按钮_确定');
  await until(() => com.tmc('按钮').selectedPage === '没参加');
  expect(isOpen()).toBe(true);
});

it('has whoever leads a rally send friends home, and end it', async () => {
  const { player } = game;
  const home = world.homeOf(player.role!)!;
  const beast = world.nearest(home, ({ worldType }) => BEASTS.includes(worldType))!;
  player.change(() => world.rallies.call({ role: player.role!, store: player.store }, home, beast, 300));
  const [leader] = world.rallies.in(1n);
  for (const isThere of [true, false]) world.rallies.inviteFriend(leader!, isThere);
  const com = await show(leader!.id);
  const steps = () =>
    com.tm('列表').children.map((row) => (row as ViewAt<'ui://league/组件_联盟_加入战斗_成员'>).tmc('按钮').selectedPage);
  expect(steps()).toEqual(['无', '遣返', '遣返加速']);
  await tap(com.tm('列表').getChildAt(2) as ViewAt<'ui://league/组件_联盟_加入战斗_成员'>, '按钮_遣返');
  await settled();
  expect(steps()).toEqual(['无', '遣返']);
  await tap(com, '按钮_撤回');
  await tap((await panel(PanelTip)).com, '按钮_确定');
  await until(() => !isOpen());
  expect(world.rallies.in(1n)).toEqual([]);
});

it('closes when there is no such rally, and lets nobody join too early', async () => {
  void (await Game.CtrlMgr.getCtrlLeague())!.showPanelLeagueBattleJoin({ id: 7 });
  await until(() => game.tips.length > 0 && !isOpen());
  world.rallies.callFriend(game.player.role!);
  game.player.put('CmdPlayer', { level: 9 });
  const com = await show(world.rallies.in(1n)[0]!.id);
  await tap(com, '按钮_参与集结');
  expect(game.tips.at(-1)).toBe('10级解锁战争大厅可开启');
});

// ---- The list ----

/** How often the server has been asked since the last question. */
function counter(name: 'CmdLeagueMassListReqMsg' | 'CmdLeagueMassReqMsg'): () => number {
  let seen = 0;
  const { answers } = game.server;
  const answer = answers[name]! as (...given: unknown[]) => never;
  answers[name] = (...given: unknown[]) => {
    seen++;
    return answer(...given);
  };
  return () => {
    const count = seen;
    seen = 0;
    return count;
  };
}

const call = (seconds?: number) => {
  world.rallies.callFriend(game.player.role!, seconds);
  return world.rallies.in(1n).at(-1)!;
};
const news = (): void => game.player.push('CmdLeagueMassChangeBroMsg', { leagueMassId: 1 });

it('asks for the rallies when there is news of them, and not for each of it', async () => {
  const asked = counter('CmdLeagueMassListReqMsg');
  await Game.CtrlMgr.getCtrlLeague();
  const { com } = await open(PanelLeagueBattleEnter);
  await until(() => com.tmc('空').isOn);
  await advance(1000);
  asked();
  for (let i = 0; i < 3; i++) {
    await tap(com, '按钮_刷新');
    await advance(100);
  }
  expect(asked()).toBe(1);
  // Too soon after the last question, but nobody misses it
  const { x, y } = (call(), world.marches.targetOf(world.rallies.in(1n)[0]!)!);
  await until(() => com.tm('列表_队伍').numItems === 1);
  expect(texts(com)).toContain(`X:${x} Y:${y}`);
  expect(asked()).toBe(1);

  await advance(1000);
  await tap(com, '按钮_战争记录');
  const records = await panel(PanelLeagueBattleRecords);
  await until(() => records.com.tm('列表_记录').numItems > 0);
  news();
  await advance(1000);
  expect(asked()).toBe(0);
  await records.closePanel();
  await settled();
  expect(asked()).toBe(1);

  await advance(1000);
  await tap(com, '按钮_自动加入');
  await panel(PanelLeagueBattleAutoJoin);
  news();
  await settled();
  expect(asked()).toBe(1);
});

it('shows only rallies that the player can reach while servers are at war', async () => {
  const { answers } = game.server;
  const list = answers.CmdLeagueMassListReqMsg!;
  answers.CmdLeagueMassListReqMsg = (...asked) => {
    const { tlCmdLeagueMassInfo: rallies = [], ...more } = list(...asked);
    return { ...more, tlCmdLeagueMassInfo: [2, 0].flatMap((serverId) => rallies.map((each) => ({ ...each, serverId }))) };
  };
  const war = vi.spyOn(Game.ModelMgr.ModelCrossService, 'isStateFight').mockReturnValue(true);
  call();
  await Game.CtrlMgr.getCtrlLeague();
  const { com } = await open(PanelLeagueBattleEnter);
  await until(() => com.tm('列表_队伍').numItems === 1);
  war.mockReturnValue(false);
  await advance(1000);
  await tap(com, '按钮_刷新');
  await until(() => com.tm('列表_队伍').numItems === 2);
});

it('bears a server that is late, and can be closed meanwhile', async () => {
  const asked = [counter('CmdLeagueMassListReqMsg'), counter('CmdLeagueMassReqMsg')] as const;
  await Game.CtrlMgr.getCtrlLeague();
  const leader = call(60);
  world.rallies.inviteFriend(leader, true);
  world.rallies.inviteFriend(leader);
  const { com } = await open(PanelLeagueBattleEnter);
  await until(() => com.tm('列表_队伍').numItems === 1);
  const { com: rally } = await open(PanelLeagueBattleJoin, { id: leader.id });
  await until(() => rally.tm('列表').numItems > 1);
  // Nobody arrives or sets out
  vi.spyOn(world.marches, 'step').mockReturnValue();
  sleep(3_600_000);
  await advance(1000);
  for (const count of asked) count();
  await advance(6000);
  const counts = asked.map((count) => count());
  expect(counts[1]).toBeGreaterThan(0);
  expect(Math.max(...counts)).toBeLessThanOrEqual(6);
  await tap(rally.tm('组件_通用_弹窗', '组件_通用_弹窗'), '按钮_关闭');
  await until(() => !FW.GamePanelMgr.getGamePanelByClass(PanelLeagueBattleJoin));
  await advance(6000);
  expect(asked[0]()).toBeLessThanOrEqual(6);
});

it('shows the rally that was asked for last', async () => {
  const [first, second] = [call(), call()];
  const ctrl = (await Game.CtrlMgr.getCtrlLeague())!;
  void ctrl.showPanelLeagueBattleJoin({ id: first.id });
  const { com } = await panel(PanelLeagueBattleJoin);
  await until(() => com.tm('列表').numItems > 0);
  void ctrl.showPanelLeagueBattleJoin({ id: second.id });
  const leader = world.ownerOf(second.playerId)!.cmdBasePlayer!.name!;
  await until(() => texts(com).includes(leader));
  expect(game.server.lastRequest('CmdLeagueMassReqMsg')).toEqual({ leagueMassId: second.id });
});

it('shows nothing of a league to whoever has been sent away from it', async () => {
  await Game.CtrlMgr.getCtrlLeague();
  const leader = call();
  await open(PanelLeagueBattleEnter);
  await open(PanelLeagueBattleAutoJoin);
  await open(PanelLeagueBattleRecords);
  await open(PanelLeagueBattleJoin, { id: leader.id });
  game.player.put('CmdPlayerLeagueInfo', { leagueId: 0n });
  const names = (): string[] => FW.GamePanelMgr.getAllRunningGamePanel().map(({ className }) => className);
  await until(() => !names().some((name) => name.startsWith('PanelLeague')));
});

it('has idle soldiers join by themselves, as the player wants it', async () => {
  const { player, server, tips } = game;
  await Game.CtrlMgr.getCtrlLeague();
  const list = await open(PanelLeagueBattleEnter);
  const { com } = await open(PanelLeagueBattleAutoJoin);
  const types = com.tm('列表_类型');
  await until(() => types.numItems > 1);
  const ticks = () => types.children.map((row) => (row as never as { tmc(name: string): { isOn: boolean } }).tmc('勾选').isOn);
  expect(ticks()).toEqual([true, false, false, false]);
  // One kind must stay
  await tap(types.getChildAt(0) as never);
  expect([tips.at(-1), ticks()[0]]).toEqual(['至少要设置一种加入类型', true]);
  // What the server refuses isn't shown
  server.misbehaviour.refuse = { name: 'CmdLeagueAutoJoinSetReqMsg', content: 'no' };
  await tap(types.getChildAt(1) as never);
  await until(() => !ticks()[1]);
  // Nor does it lock the switch
  server.misbehaviour.refuse = { name: 'CmdLeagueAutoJoinReqMsg', content: 'no' };
  await tap(com, '按钮_开启');
  await settled();
  delete server.misbehaviour.refuse;
  await tap(com, '按钮_开启');
  await until(() => com.tmc('开关').selectedPage === '开启');
  expect([com.tmc('排名').selectedPage, list.com.tmc('自动加入').isOn]).toEqual(['有', true]);

  const soldiers = [1, 2, 3].map((i) => addSoldier(player.store, 200_009, { x: 50 + i, y: 50 }));
  const leader = call();
  const own = () => world.rallies.of(leader.id).find(({ playerId }) => playerId === player.role!.id);
  await until(() => !!own());
  const sent = own()!.tlCmdMarchFormation.flatMap((each) => each.tlCmdMarchFormationSite.flatMap((site) => site.tlSoldierId));
  expect(sent).toEqual(expect.arrayContaining(soldiers));
  // Whoever calls them home wants them there
  player.change(() => world.marches.turnBack(player.store, own()!));
  sleep(20_000);
  await advance(3000);
  expect(own()).toBeUndefined();
});
