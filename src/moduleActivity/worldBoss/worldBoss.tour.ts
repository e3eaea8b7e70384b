import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

const page = (name: string) => async (): Promise<void> => (await Game.CtrlMgr.getCtrlActivity())?.showActivityPanel(name);

export const screens: Screens = {
  boss: page('TabBoss'),
  chests: page('TabDailyTreasure'),
};
