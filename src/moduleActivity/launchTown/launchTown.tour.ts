import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';
import { serverNow } from '../../script/utils/serverCalendar';

export const screens: Screens = {
  towers: async () => (await Game.CtrlMgr.getCtrlActivity())?.showActivityPanel('TabActivityLaunchTown'),
  ranks: async () => (await Game.CtrlMgr.getCtrlActivityLaunchTown())?.showPanelLaunchTownRank(),
  prizes: async () =>
    (await (await Game.CtrlMgr.getCtrlActivityLaunchTown())?.showPanelLaunchTownRank())?.swithTo('TabLaunchTownRankReward'),
  rewards: async () => (await Game.CtrlMgr.getCtrlActivityLaunchTown())?.showPanelLaunchTownPersonReward(serverNow() + 3600),
};
