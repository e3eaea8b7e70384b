/*
 * Maps names of screens to functions that begin the summer activity and then show one tab, chosen
 * by the name of its class.
 */
import { begin } from '../../script/begin.tour';
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

/** By its id on the local server. */
const SUMMER = 270;

const page = (name: string) => async (): Promise<void> => {
  await begin(SUMMER);
  await (await Game.CtrlMgr.getCtrlActivitySunmer())?.showActivityPanel(name);
};

export const screens: Screens = {
  baskets: page('TabSunmerGift'),
  exchange: page('TabSunmerExchange'),
  surprises: page('TabSunmerSuprise'),
  tasks: page('TabSunmerTask'),
};
