import { expect, it, onTestFinished } from 'vitest';
import { tap, until } from '../../../../tests/kit';
import { enterGame, panel, settled, sleep } from '../../../../tests/kit/game';
import { enterSettled } from '../../../../tests/kit/world';
import { CmdMarchStatus, CmdRemindType } from '../../../../src/netProto/CmdInterface';
import type { CmdMailInvestigation, CmdMarchJungle } from '../../../../src/netProto/messages';
import { BigNumberUtil } from '../../../../src/framework/utils/BigNumberUtil';
import { TimeUtil } from '../../../../src/framework/utils/TimeUtil';
import { PanelWorldMarch } from '../../../../src/moduleBattle/deployment/PanelWorldMarch';
import { ProtoCoder } from '../../../../src/framework/net/ProtoCoder';
import { Game } from '../../../../src/script/Game';
import { now } from '../../../protocol';
import { addRole } from '../../../roles';
import { sow } from '../../festivals/summer/melons';
import type { Session } from '../../Session';
import { switchServerWar } from '../../war/serverWar';
import { find } from '../../world/finding';
import { GUESTS, newGuest } from '../../world/guests';
import { CITY, FIELDS, kindOf, MONSTER } from '../../world/things';
import type { Thing } from '../../world/things';
import { worldOf } from '../../world/World';

it('tells the same power of a monster on its card and before the march', async () => {
  const { player, server } = await enterSettled();
  const world = worldOf(server);
  const monster = world.nearest(world.homeOf(player.role!)!, ({ worldType }) => worldType === MONSTER)!;
  const { x, y, worldType } = monster;
  const card = await Game.AppNetwork.send('CmdWorldNpcInfoReqMsg', { x, y });
  const march = await Game.AppNetwork.send('CmdMarchInfoReqMsg', { toX: x, toY: y, worldType });
  const { clazzName, message } = march!.cmdGameExtend!;
  expect(card!.fightPower).toBe(ProtoCoder.decodeDataByName<CmdMarchJungle>(clazzName, message).fightPower);
});

it('names an opponent only where somebody fights', async () => {
  const { player, server } = await enterSettled();
  const world = worldOf(server);
  const home = world.homeOf(player.role!)!;
  // All guard it while their server is at war
  const capital = world.nearest(home, ({ worldType }) => kindOf(worldType)?.key === 'capital')!;
  switchServerWar(true);
  onTestFinished(() => switchServerWar(false));
  const { armouredBeast, envoy, treasure, winterGuest } = GUESTS;
  const [beast, ...givers] = [armouredBeast, envoy, treasure, winterGuest].map((kind) => world.bring(newGuest(kind), home)!);
  const isFought = async ({ worldType, x: toX, y: toY }: Thing): Promise<boolean> => {
    const told = (await Game.AppNetwork.send('CmdMarchInfoReqMsg', { toX, toY, worldType }))!;
    return !!(told.cmdGameExtend ?? told.targetCmdFormation);
  };
  const fights: boolean[] = [];
  for (const place of [beast!, ...givers, sow(world, player.role!)!, capital]) fights.push(await isFought(place));
  expect(fights).toEqual([true, false, false, false, false, false]);
});

it.each(['gold', 'food', 'oil'] as const)('an army gathers as much %s as its player was promised, in that time', async (kind) => {
  const { player, server } = await enterGame('veteran');
  const world = worldOf(server);
  void world.run();
  const { worldType, x, y } = find(world, player.role!, FIELDS[kind]);
  void (await Game.CtrlMgr.getCtrlBattle())!.showPanelWorldMarch(x, y, worldType);
  const { com } = await panel(PanelWorldMarch);
  await until(() => com.tm('文本_采集时间').text !== '00:00:00');
  await settled();
  const promised = [com.tm('文本_负重').text, com.tm('文本_采集时间').text];
  await tap(com.tm('组件_布阵'), '按钮_战斗');
  const army = () => world.marches.ownOf(player.role!).find(({ toX, toY }) => toX === x && toY === y);
  await until(() => !!army());
  sleep(1000 * (army()!.endTime - now()));
  await until(() => army()!.cmdMarchStatus === CmdMarchStatus.collect);
  const { endTime, startTime } = army()!;
  const { cmdResFieldCollect: told } = (await Game.AppNetwork.send('CmdWorldResFieldInfoReqMsg', { x, y }))!;
  expect([BigNumberUtil.shotNumber(told.totalProduct), TimeUtil.timeSec2HMSStr(endTime - startTime)]).toEqual(promised);
});

it('tells how much an army really gathers in an hour', async () => {
  const { player, server } = await enterGame('veteran');
  const { marches } = worldOf(server);
  const { toX: x, toY: y } = marches.ownOf(player.role!).find(({ cmdMarchStatus }) => cmdMarchStatus === CmdMarchStatus.collect)!;
  const { cmdResFieldCollect: told } = (await Game.AppNetwork.send('CmdWorldResFieldInfoReqMsg', { x, y }))!;
  const hours = (told.collectEndTime - now()) / 3600;
  expect(Number(told.product) * hours + Number(told.curProduct)).toBeCloseTo(Number(told.totalProduct), -2);
});

it('shows scouts the friends who help to defend a city, and what all of them are worth', async () => {
  const { player, server } = await enterSettled();
  const world = worldOf(server);
  const home = world.homeOf(player.role!)!;
  const isStranger = ({ id, leagueId, worldType }: Thing): boolean => worldType === CITY && id !== home.id && !leagueId;
  const city = world.nearest(home, isStranger)!;
  const friend = world.nearest(city, (thing) => isStranger(thing) && thing !== city)!;
  world.guards.help(friend, city, true);
  const { cmdMail } = (await Game.AppNetwork.send('CmdMarchInvestigationReqMsg', { toX: city.x, toY: city.y }))!;
  const { clazzName, message } = cmdMail!.cmdGameExtend!;
  const { tlCmdMailBattlePlayer: seen } = ProtoCoder.decodeDataByName<CmdMailInvestigation>(clazzName, message);
  expect(seen.map(({ cmdBasePlayer, fightPower }) => [cmdBasePlayer.id, Number(fightPower) > 0])).toEqual([
    [city.id, true],
    [friend.id, true],
  ]);
});

it('tells a player at once of somebody who scouts his city', async () => {
  const { accounts, player, server } = await enterSettled();
  const { x: toX, y: toY } = worldOf(server).homeOf(player.role!)!;
  const role = addRole(server, accounts.add('Ada'), {} as never);
  const unread = () => player.store.get('CmdRemind', String(CmdRemindType.mail_battle))?.number ?? 0;
  const before = unread();
  server.answers.CmdMarchInvestigationReqMsg!({ toX, toY }, { game: server, role, store: role.store } as Session);
  // Before he asks for anything himself
  expect(unread()).toBe(before + 1);
});
