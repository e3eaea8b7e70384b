import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

const tasks = async () => (await Game.CtrlMgr.getCtrlTask())!;

export const screens: Screens = {
  main: async () => (await tasks()).showPanelTask('TabMainTask'),
  armyRank: async () => (await tasks()).showPanelTask('TabArmyRankTask'),
  promotion: async () => (await tasks()).showPanelArmyRankUp(),
  chest: async () => (await tasks()).showPanelTaskBoxReward(Game.RefMgr.RefTaskPlayerCaptain.getData(4)!),
  functions: async () => (await tasks()).showPanelFuncList(),
};
