/*
 * Binds the shared public tab to the world room and its part of the window, adding no behaviour of
 * its own.
 */
import { CmdEnumChatRoom } from '../../../netProto/CmdInterface';
import { TabChat } from './TabChat';

/** All players of the server. */
export class TabChatWorld extends TabChat {
  static override readonly __cname: string = 'TabChatWorld';

  getComName() {
    return '聊天_世界' as const;
  }

  getCmdEnumChatRoom(): CmdEnumChatRoom {
    return CmdEnumChatRoom.ChatRoom_World;
  }
}
