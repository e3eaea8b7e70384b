import { FW } from '../../src/framework/FW';
import { Battle } from '../../src/moduleBattle/battle/Battle';
import { PanelWorldMarch } from '../../src/moduleBattle/deployment/PanelWorldMarch';
import { Game } from '../../src/script/Game';
import { tap, until } from '.';
import { panel, settled } from './game';

/** Sends all soldiers of the player who is asked for an army, from level 10 on. */
export async function sendArmy(): Promise<void> {
  const board = (await panel(PanelWorldMarch)).com.tm('组件_布阵');
  // They take their places by themselves
  await until(() => !board.tm('list').numItems);
  await settled();
  await tap(board, '按钮_战斗');
}

/** Leaves the fight that follows, in the middle of it. */
export async function leaveBattle(): Promise<void> {
  await until(() => !!Battle.instance?.running);
  Battle.instance!.isNeedExit = true;
  const isCovered = (): boolean => !!FW.GamePanelMgr.getGamePanelByClassName('PanelMainWorldChange');
  await until(() => !Game.CtrlMgr.CtrlScene.onBattle && !isCovered());
  await settled();
}
