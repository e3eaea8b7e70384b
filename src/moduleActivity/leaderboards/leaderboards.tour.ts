import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

const page = (name: string) => async (): Promise<void> => (await Game.CtrlMgr.getCtrlActivity())?.showActivityPanel(name);

export const screens: Screens = {
  recruiters: page('TabActivityRankDrawcard'),
  spenders: page('TabActivityRankConsumeDiamond'),
};
