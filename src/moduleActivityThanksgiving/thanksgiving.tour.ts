import { begin } from '../script/begin.tour';
import { Game } from '../script/Game';
import type { Screens } from '../script/screens';

/** By its id on the local server. */
const THANKSGIVING = 230;

async function festival() {
  await begin(THANKSGIVING);
  return Game.CtrlMgr.getCtrlActivityThanksgiving();
}

const page =
  (name: string): (() => Promise<void>) =>
  async () =>
    (await festival())?.showActivityPanel(name);

export const screens: Screens = {
  gifts: page('TabThanksgivingWelfare'),
  surprise: page('TabThanksgivingSuprise'),
  turkey: page('TabThanksgivingTurkey'),
  tickets: page('TabThanksgivingGift'),
  corn: page('TabThanksgivingMass'),
  exchange: async () => (await festival())?.showPanelThanksgivingExchange(THANKSGIVING),
};
