/*
 * Walks the injured dragon from status 0 to its reward. A claim by way of a friend is refused
 * while the status is 0, succeeds once after help has come, and is refused the second time because
 * the building is gone.
 */
import { expect, it } from 'vitest';
import { until } from '../../../../tests/kit';
import { enterOpenCity } from '../../../../tests/kit/city';
import { Game } from '../../../../src/script/Game';
import { addBuilding, kinds } from '../../city/buildings';
import { stateOfDragon } from '../../people/dragonHelp';

const DRAGON = [...kinds.values()].find(({ key }) => key === 'shoushangdejulong')!.id;

it('is healed by a friend once the player has called one, and pays once', async () => {
  const { player, server } = await enterOpenCity();
  const { store } = player;
  const baseBuildingId = player.change(() => addBuilding(store, DRAGON, 1, { x: 50, y: 50 }));
  const claim = async () => !!(await Game.AppNetwork.send('CmdShareSaveDargonTakeRewardReqMsg', { baseBuildingId, type: 1 }));
  const status = async () => (await Game.AppNetwork.send('CmdShareSaveDargonInfoReqMsg', {}))!.status;
  expect([await status(), await claim()]).toEqual([0, false]);
  // Replaces the server's pause with one that resolves at once, so the test needn't sit through
  // it.
  server.pause = () => Promise.resolve();
  await Game.AppNetwork.send('CmdShareTaskCheakReqMsg', {});
  await until(() => stateOfDragon(store).status === 1);
  // He has no diamonds
  expect([await claim(), await claim()]).toEqual([true, false]);
});
