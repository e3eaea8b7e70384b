import { beforeEach, expect, it, vi } from 'vitest';
import { leaguesOf } from '../../../localserver/game/people/LeagueBook';
import { joinLeague, OAK } from '../../../localserver/game/people/leagues';
import { mailsOf } from '../../../localserver/game/people/mails';
import { tap, type, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import { useCommonRights } from '../../../tests/kit/leagueRights';
import type { Player } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import type { Component, ViewAt } from '../../uikit';
import { PanelLeague } from '../hall/PanelLeague';
import { PanelLeagueBadge } from './PanelLeagueBadge';
import { PanelLeagueChangeTips } from './PanelLeagueChangeTips';
import { PanelLeagueDetialChange } from './PanelLeagueDetialChange';
import { LEAGUE_ENTERTYPE, PanelLeagueEnter } from './PanelLeagueEnter';

type League = ViewAt<'ui://league/组件_联盟_加入联盟_联盟'>;
type Founding = ViewAt<'ui://league/组件_联盟_创建联盟'>;
type Form = ViewAt<'ui://league/组件_联盟_表单'>;

let client: Player;
beforeEach(async () => {
  client = await enterGame();
  client.player.put('CmdPlayer', { level: 10, diamond: 1000 });
  await settled();
});

const isOpen = (name: string): boolean => !!FW.GamePanelMgr.getGamePanelByClassName(name);
const league = () => client.player.store.get('CmdPlayerLeagueInfo');

async function enter(kind?: LEAGUE_ENTERTYPE) {
  void (await Game.CtrlMgr.getCtrlLeague())!.showPanelEnterLeague(kind);
  const entry = await panel(PanelLeagueEnter);
  await until(() => !!entry.getRunningGameTab()?.com);
  return entry.getRunningGameTab()!;
}

async function listed(): Promise<(name: string) => League> {
  const list = ((await enter()).com as ViewAt<'ui://league/组件_联盟_加入联盟'>).tm('列表_加入联盟');
  await until(() => list.numItems > 0);
  return (name) => list.children.find((row) => (row as League).tm('文本_名字').text.includes(name)) as League;
}

/** Instead of what stands there. */
async function rewrite(com: PanelLeagueChangeTips['com'], word: string): Promise<void> {
  com.tm('输入框_联盟名称').text = '';
  await type(com.tm('输入框_联盟名称'), word);
}

/** Enters a word in the window that a form opens for it. */
async function write(form: Form, field: '按钮_代号输入框' | '按钮_名称输入框', word: string): Promise<void> {
  await tap(form, field);
  const { com } = await panel(PanelLeagueChangeTips);
  await rewrite(com, word);
  await tap(com, '按钮_确定');
}

it('takes the player into an open league at once, with the gift for his first one', async () => {
  const report = vi.spyOn(Game.AppSdk, 'submitData');
  const row = await listed();
  await tap(row('Salt and Sail'), '按钮_加入');
  const hall = await panel(PanelLeague);
  // Though the bundle has come after him
  expect(report.mock.calls).toEqual([['RoleUplevel']]);
  await until(() => hall.com.tm('文本_盟主名字').text !== '');
  expect([league()?.code, isOpen('PanelLeagueEnter')]).toEqual(['SEA', false]);
  await until(() => client.player.store.get('CmdPlayer')!.diamond === 1100);
});

it('asks a league that wants to think about it, whose members let him in a little later', async () => {
  const report = vi.spyOn(Game.AppSdk, 'submitData');
  const row = await listed();
  await tap(row('Night Watch'), '按钮_申请');
  await until(() => row('Night Watch').tmc('按钮类型').selectedPage === '已申请');
  await tap(row('Night Watch'), '按钮_申请');
  expect(client.tips.at(-1)).toBe('您已申请过该工会');
  await until(() => isOpen('PanelLeague'));
  expect([league()?.code, isOpen('PanelLeagueEnter')]).toEqual(['OWL', false]);
  expect(report.mock.calls).toEqual([['RoleUplevel']]);
  // The gift for the first one comes by mail
  expect(mailsOf(client.player.store)[0]).toMatchObject({ title: expect.stringContaining('mail_league_first') as string });
});

it('founds a league by what the player chooses, and once more after he has left it', async () => {
  for (const turn of [1, 2]) {
    const com = (await enter(LEAGUE_ENTERTYPE.CTEATE_LEAGUE)).com as Founding;
    const form = com.tm('组件_联盟_表单');
    await write(form, '按钮_名称输入框', 'Soup Society');
    await write(form, '按钮_代号输入框', 'S0P');
    await until(() => form.tmc('代号检查').selectedPage === '正确');
    expect([form.tmc('名称检查').selectedPage, form.tm('输入框_联盟名称').text]).toEqual(['正确', 'Soup Society']);
    await tap(form, '按钮_选择徽章');
    const badges = (await panel(PanelLeagueBadge)).com;
    await tap(badges.tm('列表_徽章').getChildAt(4) as Component);
    await tap(badges, '按钮_确定');
    await tap(form, '按钮_开关');
    await tap(com, '按钮_创建');
    await panel(PanelLeague);
    const founded = leaguesOf(client.server).find(league()!.leagueId);
    expect(founded).toMatchObject({
      name: 'Soup Society',
      code: 'S0P',
      icon: 'badges/sun.webp',
      recruitType: false,
      levelLimit: 5,
    });
    expect([league()?.leagueLevel, client.player.store.get('CmdPlayer')!.diamond]).toEqual([5, 1100 - 200 * turn]);
    await settled();
    await FW.GamePanelMgr.removeAllGamePanel();
    leaguesOf(client.server).dissolve(founded!);
    await until(() => !Game.ModelMgr.ModelLeague.isHaveLeague());
  }
});

it('takes only the name that has been checked', async () => {
  const form = ((await enter(LEAGUE_ENTERTYPE.CTEATE_LEAGUE)).com as Founding).tm('组件_联盟_表单');
  await tap(form, '按钮_名称输入框');
  const name = (await panel(PanelLeagueChangeTips)).com;
  await rewrite(name, 'Soup');
  await until(() => name.tm('按钮_对错').visible);
  // The answer for the new one is on its way when he confirms
  await rewrite(name, 'oak league');
  await tap(name, '按钮_确定');
  await until(() => client.tips.length > 0);
  expect([isOpen('PanelLeagueChangeTips'), name.tm('文本_错误提示').text]).toEqual([true, '该名字已被占用']);
  expect(form.tm('输入框_联盟名称').text).toBe('');
});

it('changes a league for its members, and its name for diamonds', async () => {
  useCommonRights();
  const leagues = leaguesOf(client.server);
  const looks = { icon: 'badges/oak.webp', color: 3, externalAnnoucement: '', internalAnnoucement: '' };
  const own = leagues.found(client.player.role!, { name: 'Soup', code: 'SOU', recruitType: true, levelLimit: 7, ...looks });
  await settled();
  const ctrl = (await Game.CtrlMgr.getCtrlLeague())!;
  await ctrl.showPanelLeague();
  await until(() => !!Game.ModelMgr.ModelLeague.cmdLeagueInfo);
  const edit = async () => {
    void ctrl.showPanelLeagueDetailChange();
    return (await panel(PanelLeagueDetialChange)).com;
  };
  const first = await edit();
  await tap(first.tm('组件_联盟_表单'), '按钮_开关');
  await write(first.tm('组件_联盟_表单'), '按钮_名称输入框', 'Stew');
  await until(() => first.tm('组件_联盟_表单').tm('输入框_联盟名称').text === 'Stew');
  await tap(first, '按钮_修改名称');
  await until(() => league()?.leagueName === 'Stew');
  // The switch belongs to the other button
  expect(leagues.find(own.id)).toMatchObject({ name: 'Stew', recruitType: true });
  await settled();
  const second = await edit();
  await tap(second.tm('组件_联盟_表单'), '按钮_等级增大');
  await tap(second, '按钮_修改');
  await until(() => leagues.find(own.id)!.levelLimit === 8);
  expect(client.player.store.get('CmdPlayer')!.diamond).toBe(900);
});

it('lets officers change only who can join', async () => {
  const { player, server } = client;
  player.change(() => joinLeague(player.store, 4));
  await settled();
  const ctrl = (await Game.CtrlMgr.getCtrlLeague())!;
  await ctrl.showPanelLeague();
  await until(() => !!Game.ModelMgr.ModelLeague.cmdLeagueInfo);
  const { com } = (await ctrl.showPanelLeagueDetailChange())!;
  const form = com.tm('组件_联盟_表单');
  for (const name of ['按钮_名称输入框', '按钮_代号输入框', '按钮_选择徽章', '按钮_选择颜色'] as const)
    await expect(tap(form, name)).rejects.toThrow();
  await expect(tap(com, '按钮_修改名称')).rejects.toThrow();
  await tap(form, '按钮_等级增大');
  await tap(com, '按钮_修改');
  await until(() => leaguesOf(server).find(OAK.id)!.levelLimit === OAK.levelLimit + 1);
});
