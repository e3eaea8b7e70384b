import { expect, it, vi } from 'vitest';
import { advance } from '../../../tests/kit';
import { enterGame, settled } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { screens as armies } from '../../moduleBattle/deployment/armies.tour';
import { Game } from '../Game';
import { press } from '../press.tour';

/** Milliseconds after which the player is in the city again. */
const BACK = 3000;

it.each<{ what: string; begin: () => unknown }>([
  {
    what: 'a battle',
    async begin() {
      await armies.beacon!();
      await press('按钮_战斗');
    },
  },
  {
    what: 'a window whose code was still loading',
    begin() {
      const { ModuleMgr } = Game;
      const run = ModuleMgr.runModule.bind(ModuleMgr);
      vi.spyOn(ModuleMgr, 'runModule').mockImplementation((id) => void FW.Task.delay(BACK).then(() => run(id)));
      void Game.CtrlMgr.getCtrlBag().then((bag) => bag?.showPanelBag());
    },
  },
  {
    what: 'a window in the city, asked for on the map,',
    async begin() {
      await Game.CtrlMgr.CtrlUI.goToWorld();
      await settled();
      void Game.CtrlMgr.CtrlCondition.gotoFunction('jianzao');
    },
  },
  {
    what: 'the place for wounded soldiers, to which he was led from the map,',
    async begin() {
      await Game.CtrlMgr.CtrlUI.goToWorld();
      await settled();
      void Game.CtrlMgr.CtrlCondition.leadToSoldiers();
    },
  },
])('$what isn’t opened for a player who has left meanwhile and come back', async ({ begin }) => {
  await enterGame('veteran');
  await begin();
  await advance(100);
  await Game.GameUtil.exitGameToLogin(true);
  await advance(BACK);
  await settled();
  const open = FW.GamePanelMgr.getAllRunningGamePanel().map(({ className }) => className);
  expect([open, Game.onMainCity]).toEqual([[], true]);
});
