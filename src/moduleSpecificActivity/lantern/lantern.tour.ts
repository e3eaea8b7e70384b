/*
 * Brings the game to each lantern screen by name: every entry first starts the game at the
 * activity through begin(), then has the controller open a page or the riddle.
 */
import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import { begin } from '../../script/begin.tour';
import { press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

/** Milliseconds until the figure is halfway to the next lantern. */
const HALFWAY = 700;

/** By its id on the local server. */
const LANTERNS = 6;

async function festival() {
  await begin(LANTERNS);
  return Game.CtrlMgr.getCtrlActivityLantern();
}

const page = (name: string) => async (): Promise<void> => (await festival())?.showActivityPanel(name);
const garden = page('TabLanternCharpter');

export const screens: Screens = {
  quiz: page('TabLanternAnswer'),
  garden,
  async walk() {
    await garden();
    // The garden ignores a step until its first answer has been drawn, so the press has to wait.
    await FW.Task.delay(HALFWAY);
    await press('按钮_游园');
    await FW.Task.delay(HALFWAY);
  },
  offers: page('TabLanternBuy'),
  riddle: async () => (await festival())?.showPanelLanternAnswer(),
};
