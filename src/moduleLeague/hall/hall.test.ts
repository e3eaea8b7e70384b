import { beforeEach, expect, it, vi } from 'vitest';
import { leaguesOf } from '../../../localserver/game/people/LeagueBook';
import { joinLeague } from '../../../localserver/game/people/leagues';
import { BIRTH_ZONE } from '../../../localserver/game/world/land';
import { worldOf } from '../../../localserver/game/world/World';
import { advance, tap, type, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import { useCommonRights } from '../../../tests/kit/leagueRights';
import type { Player } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import type { Component } from '../../uikit';
import { PanelLeague } from './PanelLeague';

const NOTICE = '早上\r\n一起打巨兽，傍晚一起喝汤，晚上早点睡觉，明天见。';

let client: Player;
beforeEach(async () => {
  client = await enterGame();
  client.player.put('CmdPlayer', { level: 20 });
  const looks = { icon: 'badges/oak.webp', color: 3, externalAnnoucement: '', internalAnnoucement: NOTICE };
  leaguesOf(client.server).found(client.player.role!, { name: 'Soup', code: 'SOU', recruitType: true, levelLimit: 7, ...looks });
  await settled();
});

const isOpen = (): boolean => !!FW.GamePanelMgr.getGamePanelByClass(PanelLeague);

async function show() {
  void (await Game.CtrlMgr.getCtrlLeague())!.showPanelLeague();
  const { com } = await panel(PanelLeague);
  await until(() => com.tm('文本_公告内容缩略').text !== '');
  return com;
}

it('keeps a notice that the leader is writing while others come and go', async () => {
  const com = await show();
  expect(com.tm('文本_公告内容缩略').text).toBe('早上 一起打巨兽，傍晚一起喝汤，晚上早点睡觉，明天见。');
  await tap(com, '按钮_下拉');
  await tap(com, '按钮_编辑');
  com.tm('文本_公告内容').text = '';
  await type(com.tm('文本_公告内容'), 'Soup at six');
  const leagues = leaguesOf(client.server);
  leagues.enter(leagues.membersOf(leagues.find(1n)!).at(-1)!.player.id, leagues.find(101n) ?? leagues.all.at(-1)!);
  await until(() => com.tm('联盟_成员').text.startsWith('2/'));
  expect(com.tm('文本_公告内容').text).toBe('Soup at six');
  await tap(com, '按钮_确定');
  await until(() => leagues.all.at(-1)!.internalAnnoucement === 'Soup at six');
  expect(com.tm('文本_公告内容缩略').text).toBe('Soup at six');
});

it('offers what a rank may do by the rights of any operator', async () => {
  useCommonRights();
  vi.spyOn(Game.RefMgr.RefLeagueRightKey.getData('alterInternalAnnoucement')!.needLevel, 'includes').mockReturnValue(false);
  client.player.change(() => joinLeague(client.player.store, 4));
  await settled();
  const com = await show();
  await until(() => com.tm('按钮_邀请迁城').reallyShown);
  await tap(com, '按钮_下拉');
  await tap(com, '按钮_编辑');
  expect(com.tmc('公告状态').selectedPage).toBe('编辑中');
  client.player.put('CmdPlayerLeagueInfo', { leagueLevel: 3 });
  await until(() => !com.tm('按钮_邀请迁城').reallyShown);
  await tap(com, '按钮_取消');
  await tap(com, '按钮_编辑');
  expect([com.tmc('公告状态').selectedPage, client.tips]).toEqual(['已编辑', ['您的权限等级不够']]);
});

it('shows where to begin until the player has given something', async () => {
  const com = await show();
  expect([com.tm('按钮_开始').reallyShown, com.tm('按钮_全员邮件').tmc('变灰').isOn]).toEqual([true, false]);
  client.player.put('CmdPlayerLeagueInfo', { leagueContribution: 30, leagueLevel: 1 });
  await until(() => !com.tm('按钮_开始').reallyShown);
  expect(com.tm('按钮_全员邮件').tmc('变灰').isOn).toBe(true);
});

it('closes when the player is no member any more', async () => {
  await show();
  leaguesOf(client.server).leave(client.player.role!.id);
  await until(() => !isOpen());
});

it.each(['city', 'map', 'homeless', 'refused'])('leads the leader to a place for the first fort: %s', async (from) => {
  const { player, server } = client;
  const world = worldOf(server);
  const holds: boolean[] = [];
  Object.defineProperty(Game.CtrlMgr.CtrlGuide, 'isLeagueManorFortAwait', {
    set(waits: boolean) {
      holds.push(waits);
    },
  });
  if (from !== 'homeless') player.change(() => world.settle(player.role!, BIRTH_ZONE));
  await settled();
  if (from === 'map') {
    await Game.CtrlMgr.CtrlUI.goToWorld();
    await until(() => Game.onWorld);
  }
  const com = await show();
  if (from === 'refused') vi.spyOn(Game.ModelMgr.ModelCrossService, 'checkConnectCrossServerAndLogin').mockResolvedValue(false);
  await until(() => com.tm('按钮_领地').visible);
  await settled();
  await tap(com, '按钮_领地');
  await until(() => holds.length === 2);
  await advance(500);
  const map = Game.CtrlMgr.CtrlWorld?.world;
  const isOffered = !!map?.grid?.site.isShown;
  expect([isOpen(), isOffered, holds, Game.CtrlMgr.CtrlLoading.isShowLoading()]).toEqual([
    false,
    from === 'city' || from === 'map',
    [true, false],
    false,
  ]);
  if (!isOffered) return;
  // It can be built where it is offered
  await tap(map.grid.getGCompont('signs')!.children[0] as Component, '按钮_创建');
  await until(() => client.tips.includes('建造联盟堡垒成功'));
  expect(world.forts.of(leaguesOf(server).of(player.store).id)).toHaveLength(1);
});
