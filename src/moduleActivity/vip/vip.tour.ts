/*
 * Opens the two VIP panels as screens, the list of packs with pack 10 in view.
 */
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

const activities = () => Game.CtrlMgr.getCtrlActivity();

export const screens: Screens = {
  levels: async () => (await activities())?.showPanelVip(),
  packs: async () => (await activities())?.showPanelVipGift(10),
};
