/*
 * Maps screen names to functions that bring up the pages of the New Year hub.
 */
import { begin } from '../script/begin.tour';
import { Game } from '../script/Game';
import type { Screens } from '../script/screens';

/** By its id on the local server. */
const NEW_YEAR = 2;

/**
 * Calling page only binds the name. The returned function starts the festival first and then asks
 * for the controller, which may be absent.
 */
const page = (name: string) => async (): Promise<void> => {
  await begin(NEW_YEAR);
  await (await Game.CtrlMgr.getCtrlActivityNewYear())?.showActivityPanel(name);
};

export const screens: Screens = {
  gifts: page('TabActivityNewYearWelfare'),
  surprises: page('TabActivityNewYearSuprise'),
  exchange: page('TabActivityNewYearExchange'),
  lanterns: page('TabActivityNewarYearExchangeLimit'),
  crates: page('TabActivityNewYearGift'),
  packets: page('TabActivityNewYearPacket'),
};
