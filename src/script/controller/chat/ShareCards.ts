/*
 * Sends a share to a chat room as a card whose content is JSON. A send first passes the checks for
 * its room: league membership for the league, a waiting time for any other. Only an answered send
 * moves the time stamps, which later checks compare with the server clock.
 */
import { FW } from '../../../framework/FW';
import { writeJson } from '../../../framework/utils/json';
import { CmdChatSubType, CmdEnumChatRoom } from '../../../netProto/CmdInterface';
import { Game } from '../../Game';
import { ChatShareType } from '../../model/chat/shares';
import type { Share } from '../../model/chat/shares';
import { serverNow } from '../../utils/serverCalendar';

const { ChatRoom_UNION, ChatRoom_World } = CmdEnumChatRoom;
/** What every card may bring with it. */
const ICON = 'icon';

/** Tells others of something by cards. Invitations to everybody have a pause of their own. */
export class ShareCards {
  /** When the last one has reached the world, in seconds. */
  private invitedAt = 0;

  async send(kind: CmdEnumChatRoom, share: Share): Promise<void> {
    const { ModelChat } = Game.ModelMgr;
    // The room's own check runs first, so its tip appears even when the model would refuse as
    // well.
    if (!this.isAllowed(kind) || !ModelChat.isCaneSendChat()) return;
    const room = ModelChat.getOrCreateObjChatRoom(kind);
    const answer = await Game.AppNetwork.send('CmdChatSendContentReqMsg', {
      chatRoomId: room.getChatRoomId() || undefined,
      cmdEnumChatRoom: kind,
      cmdChatContent: { content: cardOf(share), cmdChatSubType: CmdChatSubType.chatroom_common },
    });
    // Without an answer no time is noted, so a failed invitation does not start the pause.
    if (!answer) return;
    ModelChat.chatLastSentTime = serverNow();
    if (kind === ChatRoom_World) this.invitedAt = serverNow();
    Game.showTip(kind === ChatRoom_World ? FW.G_W('聊天邀请已发送至世界频道') : FW.G_W('分享到联盟频道成功'));
  }

  private isAllowed(kind: CmdEnumChatRoom): boolean {
    if (kind === ChatRoom_UNION) {
      const isMember = Game.ModelMgr.ModelLeague.checkIsEnterLeague();
      if (!isMember) Game.showTip(FW.G_W('请先加入联盟再分享'));
      return isMember;
    }
    const pause = Game.RefMgr.RefChatConfig.setting('inviteTime') ?? 0;
    // With a pause of 60 and an invitation at 1000, 1059 is refused and 1060 passes. The initial 0
    // lies so far back that the first invitation is not held up.
    const isLongAgo = serverNow() - this.invitedAt >= pause;
    if (!isLongAgo) Game.showTip(FW.G_W('联盟邀请的间隔时间({0}s)', pause));
    return isLongAgo;
  }
}

/** Only what some card is known to need travels along. */
function cardOf(share: Share): string {
  // Collects the parameter names of all card definitions; the set drops repeats. Names that this
  // share lacks come out undefined and are filtered away before writing.
  const names = new Set([...Game.RefMgr.RefMLChat.getTlRef().flatMap(({ data }) => data.param), ICON]);
  const fields = [...names].map((name) => [name, share[name as keyof Share]] as const);
  return writeJson({
    click: [Object.fromEntries(fields.filter(([, value]) => value !== undefined))],
    content: { fileName: 'mLChat', keyName: 'key', key: ChatShareType[share.type], fieldName: 'value' },
    param: share.param,
  });
}
