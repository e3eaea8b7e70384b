import { Game } from '../../Game';
import type { Screens } from '../../screens';

export const screens: Screens = {
  world: () => Game.CtrlMgr.CtrlChat.showPanelChat('TabChatWorld'),
  league: () => Game.CtrlMgr.CtrlChat.showPanelChat('TabChatLeague'),
  private: () => Game.CtrlMgr.CtrlChat.showPanelChat('TabChatPrivate'),
  groups: () => Game.CtrlMgr.CtrlChat.showPanelChat('TabChatGroup'),
  emoji: () => Game.CtrlMgr.CtrlChat.showPanelChatEmoji(),
};
