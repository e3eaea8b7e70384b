/*
 * Opens the festival's screens on the local server.
 */
import { begin } from '../../script/begin.tour';
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

/** By its id on the local server. */
const CHILDRENS_DAY = 251;

const page = (name: string) => async (): Promise<void> => {
  // The activity has to run before the hub is asked for one of its tabs.
  await begin(CHILDRENS_DAY);
  await (await Game.CtrlMgr.getCtrlActivityChildrensDay())?.showActivityPanel(name);
};

export const screens: Screens = {
  gifts: page('TabChildrensDayWelfare'),
  toys: page('TabChildrensDayGift'),
  tasks: page('TabChildrensDayTask'),
  // Called without a type, so the panel looks up the usual door itself.
  lostMeadow: async () => {
    await (await Game.CtrlMgr.getCtrlActivityChildrensDay())?.showPanelYiluomijingInfo();
  },
};
