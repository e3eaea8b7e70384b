/*
 * Brings the game to each May Day page by name, starting it at the activity and then asking the
 * controller for the page.
 */
import { begin } from '../../script/begin.tour';
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

/** By its id on the local server. */
const MAY_DAY = 250;

/**
 * Returns a function, so nothing starts until a screen is asked for.
 */
const page = (name: string) => async (): Promise<void> => {
  await begin(MAY_DAY);
  await (await Game.CtrlMgr.getCtrlActivityMayDay())?.showActivityPanel(name);
};

export const screens: Screens = {
  gifts: page('TabMayDayWelfare'),
  toolboxes: page('TabMayDayHonourGift'),
  exchange: page('TabMayDayExchange'),
};
