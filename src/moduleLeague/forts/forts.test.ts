import { expect, it } from 'vitest';
import { tap, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import { holdingsOf } from '../../../localserver/game/leagueGoods/holdings';
import { leaguesOf } from '../../../localserver/game/people/LeagueBook';
import { joinLeague, OAK } from '../../../localserver/game/people/leagues';
import { worldOf } from '../../../localserver/game/world/World';
import type { CmdLeagueMemberInfo } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { PanelLeagueFortContribute } from './PanelLeagueFortContribute';
import { stateOf } from './slots';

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
