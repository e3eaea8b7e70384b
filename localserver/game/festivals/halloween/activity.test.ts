import { expect, it } from 'vitest';
import { until } from '../../../../tests/kit';
import { enterGame, settled, sleep } from '../../../../tests/kit/game';
import { enterSettled } from '../../../../tests/kit/world';
import { CmdMarchType } from '../../../../src/netProto/CmdInterface';
import { Game } from '../../../../src/script/Game';
import { CITY, isShielded } from '../../world/things';
import { worldOf } from '../../world/World';
import { activity, sweets } from './activity';
import { announceActivities, switchActivity } from '../../activities';

const HEAP = 140_003;

it('lets players look for sweets in the cities of others, once a day in each', async () => {
  const { player, server, tips } = await enterSettled();
  const role = player.role!;
  const { store } = role;
  const world = worldOf(server);
  const home = world.homeOf(role)!;
  // A shield keeps nobody out who doesn't fight
  const { x, y } = world.nearest(home, (thing) => thing.worldType === CITY && isShielded(thing))!;
  for (const { id } of world.marches.ownOf(role)) player.remove('CmdMarch', { id }, id);
  const nobody = { tlCmdFormationBatch: [{ tlCmdFormationSite: [] }] };
  const march = { toX: x, toY: y, worldType: CITY, cmdFormation: nobody, cmdMarchType: CmdMarchType.march_halloween_collect };
  const search = () => Game.AppNetwork.send('CmdMarchReqMsg', march as never);
  const spirit = (): number => store.get('CmdItem', String(sweets[0]!.refId))?.number ?? 0;

  player.remove('CmdActivitySimple', { id: activity.id }, activity.id);
  expect(await search()).toBeUndefined();
  const cmdActivityTime = { startTime: 0, endTime: 2 ** 31 - 1 };
  player.put('CmdActivitySimple', { id: activity.id, cmdActivityTypeEnum: activity.type, cmdActivityTime }, activity.id);
  const before = spirit();
  expect([!!(await search()), !!(await search()), tips.length]).toEqual([true, false, 2]);
  expect(await Game.AppNetwork.send('CmdWorldPlayerInfoReqMsg', { x, y })).toMatchObject({
    collectionAllTimes: 1,
    byCollectionAllTimes: 1,
    byCollectionTimesByPlayer: 1,
  });
  await Game.AppNetwork.send('CmdWorldInfoReqMsg', { minX: x - 9, minY: y - 9, maxX: x + 9, maxY: y + 9 });
  // There, and home again
  for (const wanted of [() => world.marches.ownOf(role)[0]!.fromX === home.x, () => !world.marches.ownOf(role).length]) {
    sleep(1800_000);
    await until(wanted);
  }
  expect(spirit() - before).toBe(sweets[0]!.number);
});

it('leaves rubbish in the city once a night, which the client finds places for', async () => {
  const { accounts, player, server, tips } = await enterGame();
  switchActivity(accounts, activity.id, true);
  player.change(() => announceActivities(accounts, player.store));
  const heaps = (): number => player.store.rows('CmdBaseBuilding').filter(({ refId }) => refId === HEAP).length;
  // All activities are told at once, when a day begins, too
  player.change(() => announceActivities(accounts, player.store));
  await until(() => heaps() === 2);
  await settled();
  expect(server.received.filter((name) => name === 'CmdBaseBuildingBatchBuildReqMsg')).toHaveLength(1);
  const heap = { refId: HEAP, level: 5, cmdBaseBuildingLocation: { x: 60, y: 60 } };
  expect(await Game.AppNetwork.send('CmdBaseBuildingBatchBuildReqMsg', { tlCmdBaseBuildingCreate: [heap] })).toBeUndefined();
  expect([heaps(), tips]).toEqual([2, []]);
});
