/*
 * Opens the dragon and beast pages for the tour.
 */
import { Game } from '../../script/Game';
import { page, press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

const dragon = page('TabMagicDragon');

export const screens: Screens = {
  dragon,
  // The ranking is reached by its button, so the dragon's page must open first.
  async ranks() {
    await dragon();
    await press('按钮_排行榜');
  },
  // Needs no activity data, as the reward is given here.
  chest: async () => (await Game.CtrlMgr.getCtrlActivity())?.showPanelMagicDragBoxReward({ reward: [{ refId: 11, number: 30 }] }),
  beast: page('TabActivityBeast'),
};
