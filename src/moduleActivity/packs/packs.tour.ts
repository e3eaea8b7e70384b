import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

const activities = () => Game.CtrlMgr.getCtrlActivity();

export const screens: Screens = {
  boxes: async () => (await activities())?.showActivityPanel('TabMoheOfKelly'),
  chosen: async () => (await activities())?.showActivityPanel('TabSeasonGift'),
  recommended: async () => (await activities())?.showPanelActivityRecommendLimit(),
};
