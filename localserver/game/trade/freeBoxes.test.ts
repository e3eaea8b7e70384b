import { expect, it } from 'vitest';
import { enterGame, sleep } from '../../../tests/kit/game';
import { Game } from '../../../src/script/Game';
import { held } from '../goods';
import { beat } from '../life';

const GARDEN = 504_012;
const HOUR = 3_600_000;

it('goes on with free boxes once the player has opened some in his bag', async () => {
  const { player, server } = await enterGame();
  player.put('CmdItem', { refId: GARDEN, number: 10 }, GARDEN);
  expect((await Game.AppNetwork.send('CmdBoxInfoReqMsg', {}))!.time).toBe(0);
  await Game.AppNetwork.send('CmdItemUseReqMsg', { refId: GARDEN, num: 10 });
  beat(server);
  sleep(9 * HOUR);
  beat(server);
  expect(held(player.store, GARDEN)).toBe(2);
});
