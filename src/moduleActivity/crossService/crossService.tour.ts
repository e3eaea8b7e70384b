/*
 * Opens the screens of the war for a tour, by a faked enemy server where a page needs one.
 */
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

const ENEMY = 2;

/** As long as the screen is open, the client believes that there is a war. */
const page = (name: string) => async (): Promise<void> => {
  const { ModelCrossService } = Game.ModelMgr;
  ModelCrossService.battleCrossServerId = ENEMY;
  const screen = await (await Game.CtrlMgr.getCtrlActivityCrossService())?.showActivityPanel();
  // Set before the page is chosen, so that closing the screen ends the pretended war even if that
  // fails.
  screen?.setCloseCallback(() => (ModelCrossService.battleCrossServerId = 0));
  await screen?.swithTo(name);
};

export const screens: Screens = {
  war: page('TabActivityCrossServiceInfo'),
  scores: page('TabActivityCrossServiceReward'),
  killers: page('TabActivityCrossServiceRank'),
  async enemies() {
    // The list of enemies opens over the page of ranks, whose call also pretends the war.
    await page('TabActivityCrossServiceRank')();
    await (await Game.CtrlMgr.getCtrlActivityCrossService())?.showPanelCrossServiceKillRank();
  },
  prizes: async () => (await Game.CtrlMgr.getCtrlActivityCrossService())?.showPanelCrossServiceKillReward(),
};
