import { HONOUR } from '../../contests/expedition';
import { expect, it } from 'vitest';
import { enterGame, sleep } from '../../../../tests/kit/game';
import { Game } from '../../../../src/script/Game';
import { held } from '../../goods';

const MINUTE = 60_000;

it('gathers for whoever is away, half a day at most, and pays for no time twice', async () => {
  const { player } = await enterGame('veteran');
  const { store } = player;
  const honour = (): number => held(store, HONOUR, 'CmdSundries');
  const collect = async () => Game.AppNetwork.send('CmdExpeditionRewardReqMsg', {});
  await collect();
  expect(await collect()).toBeUndefined();
  const before = honour();
  sleep(10 * MINUTE);
  expect((await collect())!.countTime).toBe(600);
  // Eight checkpoints, five a minute for each
  expect(honour() - before).toBe(400);
  sleep(48 * 60 * MINUTE);
  expect((await collect())!.countTime).toBe(43_200);
});
