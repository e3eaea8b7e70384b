import { CmdEnumChatRoom } from '../../../netProto/CmdInterface';
import { TabChat } from './TabChat';

/** The player's league. */
export class TabChatLeague extends TabChat {
  static override readonly __cname: string = 'TabChatLeague';

  getComName() {
    return '聊天_联盟' as const;
  }

  getCmdEnumChatRoom(): CmdEnumChatRoom {
    return CmdEnumChatRoom.ChatRoom_UNION;
  }
}
