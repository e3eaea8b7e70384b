/*
 * Names the chat screens that can be opened for a tour, each by a function that brings the chat to
 * that state. Most just open a tab; the translation screen also puts a foreign line into the local
 * message cache and presses the translate button beside it.
 */
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { CmdChatSubType, CmdEnumChatRoom } from '../../../netProto/CmdInterface';
import type { ViewAt } from '../../../uikit';
import { Game } from '../../Game';
import { needed, press } from '../../press.tour';
import type { Screens } from '../../screens';
import { serverNow } from '../../utils/serverCalendar';

/** Neither English nor Chinese. */
const FOREIGN = 'Ist noch Platz in deinem Wagen?';

/** Somebody says it now, as it may be long ago that anybody did. */
async function hearForeigner(): Promise<void> {
  const room = Game.ModelMgr.ModelChat.getOrCreateObjChatRoom(CmdEnumChatRoom.ChatRoom_World);
  // The lines to search are there only once the room is prepared.
  await room.prepare_cor();
  const me = Game.ModelMgr.ModelPlayer.getCmdPlayer()!.id;
  // The latest line with a positive player id other than one's own serves as a pattern, so the new
  // line has a real sender.
  const said = room.getTlCmdChatContent().findLast(({ cmdChatItem: { playerId } }) => playerId > 0n && playerId !== me);
  const { cmdChatItem: item, ...line } = needed(said, 'line of somebody else');
  // The clock in milliseconds gives an id of its own, so the line is added and does not replace
  // the one it was copied from.
  const id = BigInt(Date.now());
  const cmdChatContent = { content: FOREIGN, cmdChatSubType: CmdChatSubType.chatroom_player };
  const cache = GameCacheMgr.instance.getCache('CmdChatPublic');
  // The later fields override the copied ones; id and time must be new both outside and inside the
  // item where they occur.
  cache.addOrUpdate({ ...line, serverId: 0, id, cmdChatItem: { ...item, id, sendTime: serverNow(), cmdChatContent } });
  cache.actionAfter();
}

export const screens: Screens = {
  world: () => Game.CtrlMgr.CtrlChat.showPanelChat('TabChatWorld'),
  async translation() {
    await Game.CtrlMgr.CtrlChat.showPanelChat('TabChatWorld');
    await hearForeigner();
    // Many rows may have such a button; the test picks the one whose row shows the foreign text.
    await press(
      '按钮_翻译左',
      ({ parent }) => (parent as ViewAt<'ui://chat/组件_聊天_消息'>).tm('文本_内容_左').text === FOREIGN,
    );
  },
  league: () => Game.CtrlMgr.CtrlChat.showPanelChat('TabChatLeague'),
  private: () => Game.CtrlMgr.CtrlChat.showPanelChat('TabChatPrivate'),
  groups: () => Game.CtrlMgr.CtrlChat.showPanelChat('TabChatGroup'),
  async emoji() {
    await Game.CtrlMgr.CtrlChat.showPanelChat('TabChatWorld');
    // Opened second, so that the picker lies over a chat that is already there.
    await Game.CtrlMgr.CtrlChat.showPanelChatEmoji();
  },
};
