/*
 * Raises the player's level step by step in the cache and checks, after things have settled, the
 * mark on the city's bottom bar and the calls that announce a building.
 */
import { expect, it, vi } from 'vitest';
import { enterGame, settled } from '../../../../tests/kit/game';
import { FW } from '../../../framework/FW';
import { Game } from '../../Game';
import { UIMainBottomMainCity } from './UIMainBottomMainCity';

const WORKSHOP = 100_002;

it('marks kinds of buildings that the player hasn’t been told of, and announces one that comes with a level', async () => {
  const { player } = await enterGame();
  const { com } = FW.GameUIMgr.getGameUI(UIMainBottomMainCity)!;
  // Replaced by an empty function, so no panel opens and the calls can be counted.
  const announced = vi.spyOn(Game.CtrlMgr.CtrlUI, 'showPanelOpenNewBuilding').mockImplementation(() => {});
  const isMarked = async (): Promise<boolean> => {
    await settled();
    return com.tmc('解锁新建筑').selectedPage === '是';
  };
  expect(await isMarked()).toBe(false);
  player.put('CmdPlayer', { level: 14 });
  expect(await isMarked()).toBe(false);
  player.put('CmdPlayer', { level: 15 });
  expect([await isMarked(), announced.mock.calls]).toEqual([true, [[WORKSHOP]]]);
  // A further level keeps the mark but must not announce the workshop again.
  player.put('CmdPlayer', { level: 16 });
  expect([await isMarked(), announced.mock.calls.length]).toEqual([true, 1]);
  player.put('CmdBase', { unlockBaseBuildingRefId: [100_001, WORKSHOP, 110_002] });
  expect(await isMarked()).toBe(false);
});
