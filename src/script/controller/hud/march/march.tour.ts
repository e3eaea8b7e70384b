import { CacheSubEnum } from '../../../../netProto/CmdInterface';
import { Game } from '../../../Game';
import type { Screens } from '../../../screens';
import { MarchQueueTipsType } from '../hud';

export const screens: Screens = {
  async faster() {
    await Game.AppGameCacheMgr.getSubCache(CacheSubEnum.Sub_CmdMarchEnum);
    const [march] = Game.ModelMgr.ModelMarch.getMyCmdMarch()!.values;
    await Game.CtrlMgr.CtrlUI.showPanelMarchSpeedUp(march!.id);
  },
  oneMore: () => Game.CtrlMgr.CtrlUI.showPanelOpenMarchQueue(MarchQueueTipsType.TECH),
  scouting: () => Game.CtrlMgr.CtrlUI.showPanelMainInvestigation(),
};
