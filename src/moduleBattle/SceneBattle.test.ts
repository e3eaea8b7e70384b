import { expect, it } from 'vitest';
import { until } from '../../tests/kit';
import { battleReport } from '../../tests/kit/battle';
import { enterGame, settled } from '../../tests/kit/game';
import { clock } from '../engine';
import { FW } from '../framework/FW';
import { Game } from '../script/Game';
import { Battle } from './battle/Battle';

it('plays a fight to its end', async () => {
  const { server, tips } = await enterGame();
  server.answers.CmdBattleTestReqMsg = () => ({ cmdBattleWrap: battleReport() });
  const ctrl = (await Game.CtrlMgr.getCtrlBattle())!;
  await ctrl.playTestBattle();
  expect(Game.CtrlMgr.CtrlScene.onBattle).toBe(true);
  await until(() => Battle.instance!.batchIndex === 1);
  await until(() => !Game.CtrlMgr.CtrlScene.onBattle);
  await settled();
  expect([tips, clock.scale, FW.GameSceneMgr.getRunningGameScene()!.isVisible()]).toEqual([['胜利'], 1, true]);
});
