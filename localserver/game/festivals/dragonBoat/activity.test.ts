import { expect, it } from 'vitest';
import { enterGame, sleep } from '../../../../tests/kit/game';
import { CmdDragonBoatEventType } from '../../../../src/netProto/CmdInterface';
import { Game } from '../../../../src/script/Game';
import { announceActivities, switchActivity } from '../../activities';
import { infoOf, pass, resetRaces, startRace } from './activity';

const activityId = 3;

it('keeps the time of a race, and lets no event be passed early or twice', async () => {
  const { accounts, player, tips } = await enterGame();
  switchActivity(accounts, activityId, true);
  player.change(() => announceActivities(accounts, player.store));
  const { AppNetwork } = Game;
  const pass = async (eventIndex: number, type: number, more: object = {}) =>
    (await AppNetwork.send('CmdActivityDragonBoatEventReqMsg', { activityId, eventIndex, type, consumeTime: 5, ...more }))
      ?.cmdActivityDragonBoat;
  const boat = async () => (await AppNetwork.send('CmdActivityDragonBoatGetReqMsg', { activityId }))!.cmdActivityDragonBoat;
  expect(await boat()).toBeFalsy();
  await AppNetwork.send('CmdActivityDragonBoatStartReqMsg', { activityId });
  const { question, sign } = CmdDragonBoatEventType;
  expect([await pass(0, question), tips.length]).toEqual([undefined, 1]);

  sleep(50_000);
  const passed = await pass(0, question, { right: true });
  // The boat has waited for five seconds, and the right answer is worth ten
  expect([passed!.position, passed!.competeTime]).toEqual([45, 40]);
  expect([await pass(0, question), tips.length]).toEqual([undefined, 2]);
  // The player comes an hour after his boat, which has sailed for 485 seconds
  sleep(4_000_000);
  expect([await pass(7, sign), await boat(), tips.length]).toEqual([null, null, 2]);
  const ranks = await AppNetwork.send('CmdActivityDragonBoatRankReqMsg', { activityId, page: 1, pageSize: 10 });
  expect(ranks!.ownCmdDragonBoatRankItem!.score).toBe(475);
});

it('leaves races that were paid for to the next day, after its own', async () => {
  const { accounts, player } = await enterGame();
  const { store } = player;
  switchActivity(accounts, activityId, true);
  player.change(() => announceActivities(accounts, store));
  player.put('CmdPlayer', { diamond: 100 });
  const race = (): void => {
    startRace(store);
    sleep(4_000_000);
    pass(store, { eventIndex: 7, consumeTime: 0, type: CmdDragonBoatEventType.sign });
  };
  for (let i = 0; i < 3; i++) race();
  resetRaces(store);
  race();
  const counts = [infoOf(store).roundJoinTimes];
  sleep(24 * 3_600_000);
  for (let i = 0; i < 5; i++) {
    counts.push(infoOf(store).roundJoinTimes);
    race();
  }
  expect([...counts, infoOf(store).roundJoinTimes]).toEqual([1, 0, 1, 2, 1, 2, 3]);
});
