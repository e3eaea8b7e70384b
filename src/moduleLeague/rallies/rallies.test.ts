import { beforeEach, expect, it, vi } from 'vitest';
import { tap, texts, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { joinLeague } from '../../../localserver/game/people/leagues';
import { BIRTH_ZONE } from '../../../localserver/game/world/land';
import { BEASTS } from '../../../localserver/game/world/things';
import { worldOf } from '../../../localserver/game/world/World';
import type { World } from '../../../localserver/game/world/World';
import { FW } from '../../framework/FW';
import type { PanelWorldMarch } from '../../moduleBattle/march/PanelWorldMarch';
import { PanelTip } from '../../script/controller/tip/boxes/PanelTip';
import { UIMainRight } from '../../script/controller/ui/UIMainRight';
import { Game } from '../../script/Game';
import type { Component, ViewAt } from '../../uikit';
import { PanelLeagueBattleJoin } from './PanelLeagueBattleJoin';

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
  await tap(row);
  const unfolded = [row.tmc('容器').selectedIndex > 0, row.tm('列表_士兵').numItems > 0];
  await tap(row);
  expect([unfolded, row.tmc('容器').selectedIndex]).toEqual([[true, true], 0]);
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
