/*
 * Raises the player's level step by step and watches the mark on the part and the calls that would
 * open the panel. The panel is replaced by an empty function, so calls are recorded and nothing
 * opens.
 */
import { expect, it, vi } from 'vitest';
import { until } from '../../../../../tests/kit';
import { enterGame, settled } from '../../../../../tests/kit/game';
import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import { UIMainBottomMainCity } from './UIMainBottomMainCity';

const WORKSHOP = 100_002;

it('marks kinds of buildings that the player hasn’t been told of, and announces one that comes with a level', async () => {
  const { player } = await enterGame();
  const { com } = FW.GameUIMgr.getGameUI(UIMainBottomMainCity)!;
  const announced = vi.spyOn(Game.CtrlMgr.CtrlUI, 'showPanelOpenNewBuilding').mockImplementation(() => {});
  const isMarked = (): boolean => com.tmc('解锁新建筑').selectedPage === '是';
  player.put('CmdPlayer', { level: 14 });
  await settled();
  expect(isMarked()).toBe(false);
  player.put('CmdPlayer', { level: 15 });
  await until(isMarked);
  player.put('CmdPlayer', { level: 16 });
  await settled();
  // The mark outlasts the next level, but there has been a single announcement over levels 15 and
  // 16 together.
  expect([isMarked(), announced.mock.calls]).toEqual([true, [[WORKSHOP]]]);
  // Once the id is among those told of, the mark goes without any change of level.
  player.put('CmdBase', { unlockBaseBuildingRefId: [...player.store.get('CmdBase')!.unlockBaseBuildingRefId, WORKSHOP] });
  await until(() => !isMarked());
});
