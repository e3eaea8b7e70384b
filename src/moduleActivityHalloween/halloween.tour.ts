import { Game } from '../script/Game';
import type { Screens } from '../script/screens';

const page =
  (name: string): (() => Promise<void>) =>
  async () =>
    (await Game.CtrlMgr.getCtrlActivityHalloween())?.showActivityPanel(name);

export const screens: Screens = {
  gifts: page('TabHalloweenWelfare'),
  surprise: page('TabHalloweenSuprise'),
  sweets: page('TabHalloweenCandy'),
  lanterns: page('TabHalloweenLantern'),
  castle: page('TabHalloweenGhostsGift'),
  exchange: page('TabHalloweenExchange'),
  pies: async () => (await Game.CtrlMgr.getCtrlActivityHalloween())?.showPanelHalloweenPumpkinGift(),
  fort: async () => (await Game.CtrlMgr.getCtrlActivityHalloween())?.showPanelHalloweenLantern(),
};
