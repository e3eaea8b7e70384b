/*
 * Opens the shop as a screen, and its purchase panel with an offer written by hand.
 */
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

const league = async () => (await Game.CtrlMgr.getCtrlLeague())!;

export const screens: Screens = {
  goods: async () => (await league()).showPanelLeagueShop(),
  purchase: async () => (await league()).showPanelLeagueShopBuy({ refId: 3, buyTimes: 2 }),
};
