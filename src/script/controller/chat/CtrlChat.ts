import { only } from '../../../framework/base/only';
import type { CmdBasePlayer } from '../../../netProto/messages';
import { later } from '../../later';
import { CtrlImpl } from '../CtrlImpl';
import { ChatTranslations } from './ChatTranslations';

/** Opens the chat, and keeps what all its lists of messages share. `row/message.ts` fills their rows. */
export class CtrlChat extends CtrlImpl {
  static override readonly __cname: string = 'CtrlChat';

  static get instance(): CtrlChat {
    return only(CtrlChat);
  }

  readonly translations = new ChatTranslations();

  showPanelChatPrivate = (player: CmdBasePlayer): unknown => later.chat.showPanelChatPrivate(player);
  showPanelChatGroup = (roomId: number): unknown => later.chat.showPanelChatGroup(roomId);
  showPanelChatGroupSelect = (): unknown => later.chat.showPanelChatGroupSelect();
  /** The player chooses the room that opens first. */
  showPanelSelectChatChanel = (): unknown => later.chat.showPanelSelectChatChanel();
}
