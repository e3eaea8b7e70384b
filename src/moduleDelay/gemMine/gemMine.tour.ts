import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

export const screens: Screens = {
  mine: async () => (await Game.CtrlMgr.getCtrlGemMine())?.showPanelGemMineMain(),
  forge: async () => (await Game.CtrlMgr.getCtrlGemMine())?.showPanelGemMineCompose(),
  exchange: async () => (await Game.CtrlMgr.getCtrlGemMine())?.showPanelGemMineChange(),
};
