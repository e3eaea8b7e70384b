import { Game } from '../script/Game';
import type { Screens } from '../script/screens';

const page =
  (name: string): (() => Promise<void>) =>
  async () =>
    (await Game.CtrlMgr.getCtrlActivityThanksgiving())?.showActivityPanel(name);

export const screens: Screens = {
  gifts: page('TabThanksgivingWelfare'),
  surprise: page('TabThanksgivingSuprise'),
  turkey: page('TabThanksgivingTurkey'),
  tickets: page('TabThanksgivingGift'),
  corn: page('TabThanksgivingMass'),
  // By its id on the local server
  exchange: async () => (await Game.CtrlMgr.getCtrlActivityThanksgiving())?.showPanelThanksgivingExchange(230),
};
