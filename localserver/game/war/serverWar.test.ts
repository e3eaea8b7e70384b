import { expect, it, onTestFinished, vi } from 'vitest';
import { advance, until } from '../../../tests/kit';
import { enterGame, reconnect, sleep } from '../../../tests/kit/game';
import { CmdMarchStatus } from '../../../src/netProto/CmdInterface';
import type { CmdMarch } from '../../../src/netProto/messages';
import { EventCenterEventType } from '../../../src/script/controller/EventCenter';
import { Game } from '../../../src/script/Game';
import { addSoldier } from '../city/buildings';
import { grant, held } from '../goods';
import { garrisonAt } from '../world/garrisons';
import { BIRTH_ZONE } from '../world/land';
import { worldOf } from '../world/World';
import { SUPPLIES } from './FortWar';
import {
  BATTLE,
  conquer,
  CONTRIBUTE,
  describeWar,
  holderOf,
  NORMAL,
  phaseNow,
  REWARD,
  switchServerWar,
  warStart,
} from './serverWar';

const [OWN, ENEMY] = [1, 2];
const FORT = 1603;
const PHASE = 180;

it('begins with supplies, is fought for forts, and pays all who took part', async () => {
  const { player, server } = await enterGame();
  onTestFinished(() => switchServerWar(false));
  const role = player.role!;
  const { store } = player;
  const world = worldOf(server);
  void world.run();
  world.settle(role, BIRTH_ZONE);
  player.put('CmdPlayer', { level: 40 });
  player.change(() => grant(store, [{ refId: SUPPLIES, number: 5 }]));
  const tlSoldierId = Array.from({ length: 5 }, () => addSoldier(store, 200_015, { x: 50, y: 50 }));
  const cmdFormation = { tlCmdFormationBatch: [{ tlCmdFormationSite: [{ site: 1, tlSoldierId }] }] };
  const march = (more = {}) =>
    Game.AppNetwork.sendQuiet('CmdMarchReqMsg', { cmdFormation, toX: 160, toY: 440, worldType: FORT, ...more } as never);
  const own = () => world.marches.ownOf(role)[0];
  const holderTold = () => (world.at(160, 440)!.extension![1] as { serverId: number }).serverId;
  const untilHome = async () => {
    sleep(60_000);
    await until(() => !own());
  };

  const arrive = (phase: number, index: number) => {
    sleep(Math.max(0, warStart() * 1000 + index * PHASE * 1000 + 2000 - Date.now()));
    return until(() => phaseNow() === phase && Game.ModelMgr.ModelCrossService.battleState === phase);
  };

  const news = new Set<string>();
  Game.addListener(EventCenterEventType.showScrollNotice, {}, ({ content }) => void news.add(content));
  expect(await march({ contribution: 3 })).toBeUndefined();
  switchServerWar(true);
  await arrive(CONTRIBUTE, 0);
  expect(Game.ModelMgr.ModelCrossService.battleCrossServerId).toBe(ENEMY);
  const before = describeWar().blueServerInfo!.aboveContribution!;
  expect([await march({ contribution: 6 }), await march({ contribution: -1 })]).toEqual([undefined, undefined]);
  expect(await march({ contribution: 3 })).toBeDefined();
  expect(held(store, SUPPLIES)).toBe(2);
  await untilHome();
  expect(describeWar().blueServerInfo!.aboveContribution! - before).toBeGreaterThanOrEqual(3);
  expect((await Game.AppNetwork.send('CmdBattleCrossServerRewardInfoReqMsg', {}))!.score).toBe(30);

  await arrive(BATTLE, 2);
  // The enemy's forts are fought for in his world
  expect(await march({ toY: 200, worldType: 1601 })).toBeUndefined();
  conquer(FORT, ENEMY);
  vi.spyOn(world, 'random').mockReturnValue(0.99);
  await until(() => holderTold() === ENEMY);
  await march();
  sleep(15_000);
  await until(() => own()?.cmdMarchStatus === CmdMarchStatus.battle_fort_defend);
  expect(holderOf(FORT)).toBe(OWN);

  await arrive(REWARD, 3);
  const { score } = (await Game.AppNetwork.send('CmdBattleCrossServerRewardInfoReqMsg', {}))!;
  expect(score).toBe(130);
  const claim = (rewardId?: number) => Game.AppNetwork.sendQuiet('CmdBattleCrossServerRewardReqMsg', { rewardId });
  expect([(await claim())?.tlRewardId, await claim(100)]).toEqual([[100], undefined]);
  const ranks = await Game.AppNetwork.send('CmdRankBattleCrossServerInfoReqMsg', { serverId: OWN, num: 10 });
  expect([ranks!.tlCmdRankBattleCrossServerInfo.length, ranks!.ownCmdRankBattleCrossServerInfo?.id]).toEqual([10, role.id]);

  sleep(PHASE * 1000);
  await until(() => phaseNow() === NORMAL && !Game.ModelMgr.ModelCrossService.checkIsOpen());
  const { ModelScrollNotice, ModelTime } = Game.ModelMgr;
  const told = ['contribute', 'battle', 'reward'].map(
    (phase) => Game.RefMgr.RefSystemMessageKey.getData(`battle_cross_server_${phase}_roll`)!.content,
  );
  expect([[...news], ModelScrollNotice.getNoticeIndex(ModelTime.startDate)]).toEqual([told, -1]);
});

it('has whoever guards a fort of his server hold it to the end of the battle, beside those who were there', async () => {
  const { player, server } = await enterGame();
  onTestFinished(() => switchServerWar(false));
  const role = player.role!;
  const world = worldOf(server);
  void world.run();
  const home = world.settle(role, BIRTH_ZONE);
  switchServerWar(true);
  sleep(PHASE * 1000);
  const fort = () => world.at(160, 440)!;
  await until(() => (fort().extension![1] as { serverId: number }).serverId === OWN);
  const before = garrisonAt(world, fort()).length;
  const { aid_defend, aid_to, march_back } = CmdMarchStatus;
  const send = () => player.change(() => world.marches.send({ role, store: player.store }, home, fort(), [], aid_to));
  const [first, second] = [send(), send()];
  const does = ({ id }: CmdMarch) => world.marches.all().get(id)?.cmdMarchStatus;
  sleep(15_000);
  await until(() => does(second) !== aid_to);
  expect(garrisonAt(world, fort())).toHaveLength(before + 2);
  // One that is called back leaves it to the other
  world.marches.sendHome(world.marches.all().get(first.id)!);
  while (phaseNow() !== REWARD) {
    expect([does(second), holderOf(FORT)]).toEqual([aid_defend, OWN]);
    sleep(20_000);
    await advance(1500);
  }
  await until(() => does(second) === march_back);
  expect(holderOf(FORT)).toBe(OWN);
});

it('knows that a newcomer has no city yet', async () => {
  const game = await enterGame();
  switchServerWar(true);
  onTestFinished(() => switchServerWar(false));
  await reconnect(game);
  const { ModelCrossService, ModelPlayer } = Game.ModelMgr;
  expect([ModelCrossService.checkIsOpen(), ModelPlayer.checkPlayerHaveInWorld()]).toEqual([true, false]);
});
