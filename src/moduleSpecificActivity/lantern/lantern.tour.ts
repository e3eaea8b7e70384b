import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import { press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

/** Milliseconds until the figure is halfway to the next lantern. */
const HALFWAY = 700;

const page = (name: string) => async (): Promise<void> => (await Game.CtrlMgr.getCtrlActivityLantern())?.showActivityPanel(name);
const garden = page('TabLanternCharpter');

export const screens: Screens = {
  quiz: page('TabLanternAnswer'),
  garden,
  async walk() {
    await garden();
    await FW.Task.delay(HALFWAY);
    await press('按钮_游园');
    await FW.Task.delay(HALFWAY);
  },
  offers: page('TabLanternBuy'),
  riddle: async () => (await Game.CtrlMgr.getCtrlActivityLantern())?.showPanelLanternAnswer(),
};
