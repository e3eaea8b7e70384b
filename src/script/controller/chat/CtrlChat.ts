import { only } from '../../../framework/base/only';
import { FW } from '../../../framework/FW';
import { opens } from '../../../framework/gsm/opens';
import type { CmdEnumChatRoom } from '../../../netProto/CmdInterface';
import type { CmdBasePlayer, CmdChatPlayerInfo } from '../../../netProto/messages';
import type { Share } from '../../model/chat/shares';
import { CtrlImpl } from '../CtrlImpl';
import { ChatTranslations } from './ChatTranslations';
import { usualTab } from './usualTab';
import { PanelChatGroupConfig } from './groups/PanelChatGroupConfig';
import { PanelChatGroupMemberDel } from './groups/PanelChatGroupMemberDel';
import { PanelChatGroupSelect } from './groups/PanelChatGroupSelect';
import { PanelChat } from './PanelChat';
import { PanelChatEmoji } from './PanelChatEmoji';
import { PanelSelectChatChanel } from './PanelSelectChatChanel';
import { ShareCards } from './ShareCards';
import { PanelChatGroup } from './talks/PanelChatGroup';
import { PanelChatProvate } from './talks/PanelChatProvate';

/** Opens the chat, and keeps what all its lists of messages share. `row/message.ts` fills their rows. */
export class CtrlChat extends CtrlImpl {
  static override readonly __cname: string = 'CtrlChat';

  static get instance(): CtrlChat {
    return only(CtrlChat);
  }

  readonly translations = new ChatTranslations();
  private readonly cards = new ShareCards();

  showPanelChatEmoji = opens(PanelChatEmoji);

  /** On a tab by its name, or where something waits for the player, or in the room that he has chosen. */
  async showPanelChat(tabName?: string): Promise<PanelChat | undefined> {
    const panel = await FW.GamePanelMgr.addGamePanel(PanelChat);
    const tab = tabName ?? (await usualTab());
    if (panel && !panel.destroyed) panel.swithToTab(tab);
    return panel;
  }

  /** Tells others in a room of something. */
  sendShareChatMessage(room: CmdEnumChatRoom, share: Share): Promise<void> {
    return this.cards.send(room, share);
  }

  showPanelChatPrivate = opens(PanelChatProvate, (cmdBasePlayer: CmdBasePlayer) => ({ cmdBasePlayer }));
  showPanelChatGroup = opens(PanelChatGroup, (cmdRoomId: number) => ({ cmdRoomId }));
  /** For a new group, or for one that is there. */
  showPanelChatGroupSelect = opens(PanelChatGroupSelect);
  showPanelChatGroupConfig = opens(PanelChatGroupConfig);
  showPanelChatGroupMemberDel = opens(PanelChatGroupMemberDel, (roomId: number, tlCmdMember: readonly CmdChatPlayerInfo[]) => ({
    roomId,
    tlCmdMember,
  }));
  /** The player chooses the room that opens first. */
  showPanelSelectChatChanel = opens(PanelSelectChatChanel);
}
