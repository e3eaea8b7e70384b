import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

const page = (name: string) => async (): Promise<void> =>
  (await Game.CtrlMgr.getCtrlActivityChristMas())?.showActivityPanel(name);

export const screens: Screens = {
  gifts: page('TabChristmasWelfare'),
  tasks: page('TabChristmasTask'),
  exchange: page('TabChristmasLimit'),
};
