import { Game } from '../../Game';
import { press } from '../../press.tour';
import type { Screens } from '../../screens';

export const screens: Screens = {
  world: () => Game.CtrlMgr.CtrlChat.showPanelChat('TabChatWorld'),
  async translation() {
    await Game.CtrlMgr.CtrlChat.showPanelChat('TabChatWorld');
    await press('按钮_翻译左');
  },
  league: () => Game.CtrlMgr.CtrlChat.showPanelChat('TabChatLeague'),
  private: () => Game.CtrlMgr.CtrlChat.showPanelChat('TabChatPrivate'),
  groups: () => Game.CtrlMgr.CtrlChat.showPanelChat('TabChatGroup'),
  async emoji() {
    await Game.CtrlMgr.CtrlChat.showPanelChat('TabChatWorld');
    await Game.CtrlMgr.CtrlChat.showPanelChatEmoji();
  },
};
