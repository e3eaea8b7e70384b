import { FW } from '../framework/FW';
import { Game } from '../script/Game';
import type { Screens } from '../script/screens';

export const screens: Screens = {
  async zfire() {
    await Game.CtrlMgr.CtrlUI.setMainCityUI();
    await (await Game.CtrlMgr.getCtrlBattle())?.playTestBattle('6');
    const b = (FW.GamePanelMgr.getGamePanelByClassName('SceneBattle') as any).battle;
    await FW.Task.waitUntil(() => b.effects?.cmdBattleAction?.tlCmdBattleSiteEffect?.[0]?.fromBuffId);
    await FW.Task.delay(120);
  },
  async field() {
    // It comes back after the fight
    await Game.CtrlMgr.CtrlUI.setMainCityUI();
    await (await Game.CtrlMgr.getCtrlBattle())?.playTestBattle('3');
  },
};
