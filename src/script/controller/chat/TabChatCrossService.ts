/*
 * Binds the shared public tab to the cross-server room and, unlike a plain room, gives each line
 * the name of its sender's server.
 */
import { CmdEnumChatRoom } from '../../../netProto/CmdInterface';
import { Game } from '../../Game';
import type { ChatLine } from './row/message';
import { TabChat } from './TabChat';

/** Both servers of a war. */
export class TabChatCrossService extends TabChat {
  static override readonly __cname: string = 'TabChatCrossService';

  getComName() {
    return '聊天_跨服' as const;
  }

  getCmdEnumChatRoom(): CmdEnumChatRoom {
    return CmdEnumChatRoom.ChatRoom_Cross;
  }

  protected override serverNameOf({ serverId }: ChatLine): string {
    const { ModelServer } = Game.ModelMgr;
    // A line with server id 0 or none counts as from the player's own entered server.
    return ModelServer.getServerInfoById(serverId || ModelServer.getEnterServerIdOrPid())?.name ?? '';
  }
}
