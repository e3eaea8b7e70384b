import { expect, it, vi } from 'vitest';
import { tap, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import { useCommonRights } from '../../../tests/kit/leagueRights';
import { holdingsOf } from '../../../localserver/game/leagueGoods/holdings';
import { leaguesOf } from '../../../localserver/game/people/LeagueBook';
import { joinLeague, OAK } from '../../../localserver/game/people/leagues';
import { worldOf } from '../../../localserver/game/world/World';
import { FW } from '../../framework/FW';
import type { CmdLeagueMemberInfo } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { PanelLeagueFortContribute } from './PanelLeagueFortContribute';
import { PanelLeagueFortInfo } from './PanelLeagueFortInfo';
import { PanelLeagueManor } from './PanelLeagueManor';
import { stateOf } from './slots';
import type { TabLeagueManorFort } from './TabLeagueManorFort';

it('builds up a fort with gifts, which then helps its region', async () => {
  const { player, server, tips } = await enterGame();
  player.change(() => {
    joinLeague(player.store);
    player.store.put('CmdPlayer', { level: 10, gold: '1000000', diamond: 100 });
  });
  const { forts } = worldOf(server);
  const { forts: progress } = holdingsOf(server, OAK.id);
  progress.clear();
  progress.set(1, 900);
  const [fort] = forts.infosOf(OAK.id);
  expect([fort!.level, forts.helpAt(fort!, OAK.id)]).toEqual([0, []]);
  void (await Game.CtrlMgr.getCtrlLeague())!.showPanelLeagueFortContribute();
  const { com } = await panel(PanelLeagueFortContribute);
  await until(() => com.tm('文本_进度').text === '900/1000');
  await settled();
  await tap(com, '按钮_钻石捐献');
  await until(() => com.tm('文本_进度').text === '1000/2000');
  expect([tips.at(-1), com.tm('文本_等级').text, com.tm('按钮_钻石捐献', '文本_需要数量').text]).toEqual(['捐献成功', '1', '20']);
  expect(forts.helpAt(fort!, OAK.id)[0]!.helps.get(1012)).toBe(50);
  // The next gifts go to another one, which has nothing yet
  expect(forts.growing(OAK.id)).toMatchObject({ refId: 2, level: 0 });
  // The map tells of it, and of the league's new name
  leaguesOf(server).alter(OAK, { name: 'Acorns' });
  forts.step();
  const [, shown] = worldOf(server).at(fort!.x, fort!.y)!.extension!;
  expect(shown).toMatchObject({ name: 'Acorns', level: 1, buildProgress: 1000 });
});

it.each([
  ['the leader', 5, [true, true]],
  ['an officer', 4, [false, false]],
])('asks %s whether he may build forts and take them down', async (_who, rank, allowed) => {
  const { player, server, tips } = await enterGame();
  useCommonRights();
  player.change(() => {
    joinLeague(player.store, rank);
    player.store.put('CmdPlayer', { level: 20 });
  });
  await settled();
  const ctrl = (await Game.CtrlMgr.getCtrlLeague())!;
  const seen: boolean[] = [];
  const refuses = (): boolean => tips.splice(0).includes('您的权限不足');
  const place = { worldType: 701 };
  const fort = { refId: 1, code: 'OAK', name: 'Oak', buildProgress: 1, maxProgress: 2 };
  const item = { getCmdWorldLeagueZoneExtend: () => fort, getCmdWorldPoint: () => place };
  vi.spyOn(Game.ModelMgr.ModelWorldItem, 'getWorldItemSkinRef').mockReturnValue(undefined);
  await ctrl.showPanelLeagueFortInfo(item as never);
  const info = await panel(PanelLeagueFortInfo);
  await tap(info.com, '按钮_删除');
  seen.push(!refuses());
  await FW.GamePanelMgr.removeAllGamePanel();

  const { CmdLeagueZoneInfoReqMsg: tell } = server.answers;
  server.answers.CmdLeagueZoneInfoReqMsg = (request, session) => ({ ...tell!(request, session), tlCmdLeagueZone: [] });
  await ctrl.showPanelLeagueManor();
  const land = await panel(PanelLeagueManor);
  await until(() => !!land.getRunningGameTab()?.com);
  const list = (land.getRunningGameTab() as TabLeagueManorFort).com.tm('列表');
  await until(() => list.numItems > 0);
  await settled();
  const rows = list.children as ViewAt<'ui://league/组件_联盟_堡垒_行'>[];
  await tap(rows.find((row) => row.tmc('状态').selectedPage === '可建造')!);
  seen.push(!refuses());
  expect(seen).toEqual(allowed);
});

it.each([
  ['no fort, a league that is large enough', undefined, [5, 5, 5, 1], '可建造'],
  ['no fort, too few members', undefined, [5, 5, 5], '暂未开启'],
  ['no fort, members who are too young', undefined, [5, 5, 4, 4], '暂未开启'],
  ['a fort that is still built', { level: 0 }, [], '建造中'],
  ['one that still grows', { level: 1 }, [], '已建造'],
] as const)('knows what %s means', (_case, fort, levels, state) => {
  const slot = { id: 2, worldTypeId: 701, memberNumCondition: 4, memberLevelCondition: 5, levelNumCondition: 3 };
  const members = levels.map((level) => ({ cmdBasePlayer: { level } }) as CmdLeagueMemberInfo);
  expect(stateOf(slot, fort, members)).toBe(state);
});
