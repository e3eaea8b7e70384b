import { CacheSubEnum } from '../../../../netProto/CmdInterface';
import { Game } from '../../../Game';
import { myTravellers } from './travellers.tour';
import type { Screens } from '../../../screens';
import { MarchQueueTipsType } from '../hud';

export const screens: Screens = {
  async faster() {
    await Game.AppGameCacheMgr.getSubCache(CacheSubEnum.Sub_CmdMarchEnum);
    await Game.CtrlMgr.CtrlUI.showPanelMarchSpeedUp(myTravellers().id);
  },
  oneMore: () => Game.CtrlMgr.CtrlUI.showPanelOpenMarchQueue(MarchQueueTipsType.TECH),
  scouting: () => Game.CtrlMgr.CtrlUI.showPanelMainInvestigation(),
};
