import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';
import { asTester } from '../../script/tester.tour';

export const screens: Screens = {
  gift: () => asTester(async () => (await Game.CtrlMgr.getCtrlActivityGZH())?.showPanelActivityGZH()),
};
