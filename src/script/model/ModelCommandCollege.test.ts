/*
 * Plays ModelCommandCollege in an entered game against the test kit's server, which records
 * requests and can refuse them. The first test follows how the caches are subscribed to when the
 * office changes; the second follows talents from the fields they open to the end of a level. Both
 * begin with enter(), because it sets the game and model that the tests share.
 */
import { expect, it, vi } from 'vitest';
import { advance } from '../../../tests/kit';
import { enterGame, sleep } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { Game } from '../Game';
import type { ModelCommandCollege } from './ModelCommandCollege';

const GOLD = 301;
const OIL = 501;

let game: Player;
let model: ModelCommandCollege;

async function enter(name?: string): Promise<void> {
  game = await enterGame(name);
  model = Game.ModelMgr.ModelCommandCollege;
}

const subscriptions = (): number => game.server.received.filter((name) => name === 'CmdCacheSubReqMsg').length;

it('asks for its caches once the college is open, until the server has sent them', async () => {
  await enter();
  // Entering the game may already have subscribed to other caches, so the test counts from here.
  const before = subscriptions();
  expect([model.getJobAll(), model.getTlCmdConductTalent(), model.isCanBuild(GOLD)]).toEqual([[], [], false]);
  vi.spyOn(Game.CtrlMgr.CtrlCondition, 'checkLimit').mockResolvedValue(false);
  // The office goes into the server's store before the reply, and it is the reply that makes the
  // model call initCache.
  game.server.answers.CmdConductJobSelectReqMsg = ({ jobId }, { store }) => {
    store.put('CmdConduct', { jobId });
    return {};
  };
  const select = async (jobId: number): Promise<void> => {
    await Game.AppNetwork.send('CmdConductJobSelectReqMsg', { jobId });
    await advance(500);
  };
  game.server.misbehaviour.refuse = { name: 'CmdCacheSubReqMsg', content: '' };
  await select(3);
  // The refused subscription was sent, hence one more, but no office arrived. The next choice
  // therefore has to ask again.
  expect([model.getJobAll(), subscriptions()]).toEqual([[], before + 1]);
  game.server.misbehaviour.refuse = undefined;
  await select(4);
  expect([model.getJobAll(), subscriptions()]).toEqual([[4, 2], before + 2]);
  expect(game.server.lastRequest('CmdCacheSubReqMsg')).toEqual({ tlCacheSubEnum: [51, 50, 52] });
  // The caches are there by now, so this choice adds no request and the new office comes as a
  // plain update.
  await select(2);
  expect([model.getJobAll(), subscriptions()]).toEqual([[2], before + 2]);
});

it('follows talents until the server has their next level', async () => {
  await enter('veteran');
  // Gold has its talent, at level 4 as seen below, so only works that already stand there can
  // forbid it. Oil has the talent and no works yet; 101 gives no talent to build with.
  expect([model.isCanBuild(GOLD), model.isCanBuild(OIL), model.isCanBuild(101)]).toEqual([false, true, false]);
  game.player.put('CmdWorldResBuilding', { worldType: OIL }, OIL);
  await advance(50);
  expect([model.isCanBuild(OIL), model.getTalentBuild(GOLD)?.level]).toEqual([false, 4]);

  const row = Game.RefMgr.RefConductTalentByKey.getData('oil_build')!;
  expect(model.getTlRefTalentPre(row.id)?.map(({ level, ref }) => [ref.key, level])).toEqual([
    ['gold_build', 2],
    ['food_build', 2],
  ]);
  expect(model.getTalentLevelUpIng()).toMatchObject({ refId: row.id, timeAll: 7200 });
  sleep(3_600_000);
  await advance(100);
  // Both calls fall within the 500 milliseconds of SAME_END, so the second returns before it sends
  // anything.
  for (let i = 0; i < 2; i++) await model.sendLevelUpOK(row.id);
  expect(game.server.received.filter((name) => name === 'CmdConductTalentLevelUpOverReqMsg')).toHaveLength(1);
  expect([model.getTalentPrgInfo(row), model.getTalentLevelUpIng()]).toMatchObject([
    { prgCur: 2, prgMax: 5, isMax: false },
    undefined,
  ]);
  expect(model.getTlSpeedUpItemRefId().length).toBeGreaterThan(0);
});
