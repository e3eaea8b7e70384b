/*
 * Opens the chat's screens for a tour, each under its own name. The openers build on one another:
 * the settings are reached from the group, and the invitation and the removal from the settings,
 * so each press needs the panel before it.
 */
import { Game } from '../../../Game';
import { press } from '../../../press.tour';
import type { Screens } from '../../../screens';

/** A talk with somebody, and a group, which the veteran has. */
async function openPrivate(): Promise<void> {
  const answer = await Game.AppNetwork.send('CmdChatPrivateRoomListReqMsg', {});
  // The first talk in the answer is shown; with an empty list this throws.
  await Game.CtrlMgr.CtrlChat.showPanelChatPrivate(answer!.tlCmdChatPrivateRoom[0]!.cmdChatPlayerInfo.cmdBasePlayer);
}

async function openGroup(): Promise<void> {
  const answer = await Game.AppNetwork.send('CmdChatFlockRoomListReqMsg', {});
  await Game.CtrlMgr.CtrlChat.showPanelChatGroup(answer!.tlCmdChatFlockRoom[0]!.id);
}

async function openSettings(): Promise<void> {
  await openGroup();
  await press('按钮_设置');
}

export const screens: Screens = {
  private: openPrivate,
  group: openGroup,
  groupSettings: openSettings,
  async invitation() {
    await openSettings();
    await press('按钮_添加');
  },
  async removal() {
    await openSettings();
    await press('按钮_踢人');
  },
  newGroup: () => Game.CtrlMgr.CtrlChat.showPanelChatGroupSelect(),
  usualRoom: () => Game.CtrlMgr.CtrlChat.showPanelSelectChatChanel(),
};
