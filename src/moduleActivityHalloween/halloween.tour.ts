/*
 * Maps screen names to functions that start the Halloween festival with begin and then open one of
 * its tabs or panels through the controller. Where no controller comes back, optional chaining
 * turns the step into nothing instead of an error.
 */
import { begin } from '../script/begin.tour';
import { Game } from '../script/Game';
import type { Screens } from '../script/screens';

/** By its id on the local server. */
const HALLOWEEN = 7;

async function festival() {
  await begin(HALLOWEEN);
  return Game.CtrlMgr.getCtrlActivityHalloween();
}

const page =
  (name: string): (() => Promise<void>) =>
  async () =>
    (await festival())?.showActivityPanel(name);

export const screens: Screens = {
  gifts: page('TabHalloweenWelfare'),
  surprise: page('TabHalloweenSuprise'),
  sweets: page('TabHalloweenCandy'),
  lanterns: page('TabHalloweenLantern'),
  castle: page('TabHalloweenGhostsGift'),
  exchange: page('TabHalloweenExchange'),
  pies: async () => (await festival())?.showPanelHalloweenPumpkinGift(),
  fort: async () => (await festival())?.showPanelHalloweenLantern(),
};
