/*
 * Maps names to the calls that open the friend screens; a request needs a player's id and takes
 * 1n.
 */
import { Game } from '../../Game';
import type { Screens } from '../../screens';

export const screens: Screens = {
  list: () => Game.CtrlMgr.CtrlFriend.showPanel(),
  requests: () => Game.CtrlMgr.CtrlFriend.showPanelAsk(),
  suggestions: () => Game.CtrlMgr.CtrlFriend.showPanelAddFriendList(),
  request: () => Game.CtrlMgr.CtrlFriend.showPanelAddFriend(1n),
  help: () => Game.CtrlMgr.CtrlFriend.showPanelFriendHelp(),
};
