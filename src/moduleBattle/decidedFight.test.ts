/*
 * Plays fights whose outcome is already decided and checks what the player sees and when the
 * returned promise completes. The choice of the army is opened first, since both paths must end
 * with it closed. One path goes through a battle to its win panel; the other has no battle to
 * show, so tips and the reward panel follow directly.
 */
import { expect, it, vi } from 'vitest';
import { expectReport, tap, until } from '../../tests/kit';
import { battleReport } from '../../tests/kit/battle';
import { enterGame, panel, settled } from '../../tests/kit/game';
import { FW } from '../framework/FW';
import type { PanelClass } from '../framework/gsm/GamePanelMgr';
import { PanelShowReward } from '../script/controller/tip/rewards/PanelShowReward';
import { PanelMainWorldChange } from '../script/controller/hud/PanelMainWorldChange';
import { Game } from '../script/Game';
import { Battle } from './battle/Battle';
import { PanelWorldMarch } from './deployment/PanelWorldMarch';
import { PanelBattleFinishWin } from './results/PanelBattleFinishWin';

/**
 * Without batches there is nothing to play before the result.
 */
const cmdBattleWrap = { ...battleReport(), tlCmdBattleBatch: [] };
const GOODS = { cmdGoodsList: { tlCmdGoods: [{ refId: 12, number: 500 }] } };

const isOpen = ({ __cname }: PanelClass): boolean => !!FW.GamePanelMgr.getGamePanelByClassName(__cname);

async function chooseArmy() {
  const game = await enterGame();
  const ctrl = (await Game.CtrlMgr.getCtrlBattle())!;
  const cmdMarchFormation = { tlCmdMarchFormationSite: [] };
  await ctrl.showPanelWorldMarchEx({ cmdMarchInfoRspMsg: { cmdMarchFormation } as never, callback: () => {} });
  expect(isOpen(PanelWorldMarch)).toBe(true);
  return { ...game, ctrl };
}

it('shows a fight in place of the choice of the army, and ends with it', async () => {
  const { ctrl } = await chooseArmy();
  let isBack = false;
  // Not awaited: the promise completes only after the battle is left, which the tap below brings
  // about, so waiting here would never end.
  void ctrl.playDecidedFight({ cmdBattleWrap, ...GOODS, win: true }, { battleType: 'tower' }).then(() => (isBack = true));
  const { com } = await panel(PanelBattleFinishWin);
  await settled();
  expect([isOpen(PanelWorldMarch), isOpen(PanelMainWorldChange), isBack]).toEqual([false, false, false]);
  await tap(com, '按钮_关闭');
  await until(() => isBack);
  expect(Game.CtrlMgr.CtrlScene.onBattle).toBe(false);
});

// Tips are compared in order: a failed opening is told before the win, and damage after it, with
// '20000' shortened to 20K.
it.each([
  { what: 'has no report', more: { curDamage: '20000' }, tips: ['胜利', '造成伤害 20K'] },
  { what: 'breaks while it opens', report: cmdBattleWrap, fault: 'No such soldier', tips: ['无法打开战斗', '胜利'] },
])('tells at once how a fight has ended that $what', async ({ fault, more, report, tips }) => {
  const game = await chooseArmy();
  if (fault) vi.spyOn(Battle.getOrCreate().tips, 'init').mockRejectedValueOnce(new Error(fault));
  // Can be awaited, unlike above, because no battle is left running to wait for.
  await game.ctrl.playDecidedFight({ cmdBattleWrap: report, ...GOODS, win: true }, more);
  if (fault) expectReport(fault);
  await panel(PanelShowReward);
  await until(() => !isOpen(PanelMainWorldChange));
  await settled();
  expect([isOpen(PanelWorldMarch), game.tips]).toEqual([false, tips]);
  const { tlMainCityUI } = Game.CtrlMgr.CtrlUI;
  // The scene and every part of the city's UI must be visible again, even after an opening that
  // broke halfway.
  expect([FW.GameSceneMgr.getRunningGameScene()!.isVisible(), tlMainCityUI.every((part) => part.isVisible())]).toEqual([
    true,
    true,
  ]);
});
