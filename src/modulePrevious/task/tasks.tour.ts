/*
 * Names the task screens and tells how to open each of them directly through the task controller,
 * without tapping through the game.
 */
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

const tasks = async () => (await Game.CtrlMgr.getCtrlTask())!;

/** Of the screen. */
const MIDDLE = { minX: 270, minY: 800, maxX: 370, maxY: 900 };

export const screens: Screens = {
  // The tab is named, so the result doesn't depend on what waits or was open last.
  main: async () => (await tasks()).showPanelTask('TabMainTask'),
  armyRank: async () => (await tasks()).showPanelTask('TabArmyRankTask'),
  reward: async () => (await tasks()).showPanelTaskRateInfo({ ...MIDDLE, rateId: 4 }),
  promotion: async () => (await tasks()).showPanelArmyRankUp(),
  chest: async () => (await tasks()).showPanelTaskBoxReward(Game.RefMgr.RefTaskPlayerCaptain.getData(4)!),
  functions: async () => (await tasks()).showPanelFuncList(),
};
