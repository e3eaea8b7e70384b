import { clock } from '../../engine';
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import type { GamePanel } from '../../framework/gsm/GamePanel';
import { CmdEnumChatRoom } from '../../netProto/CmdInterface';

/** Whose lines tell what has happened. */
const NOBODY = -1n;

/**
 * The chat of the league tells at once who has come, gone or risen: so lists of members needn't ask all the time. Runs `renew`
 * once for all that a frame brings.
 */
export function followMembers<T extends GamePanel>(panel: T, renew: (this: T) => unknown): void {
  GameCacheMgr.instance
    .getCache('CmdChatPublic')
    .eventProxy.addListener(EventType.onAdd, panel, ({ cmdChatItem, cmdEnumChatRoom }) => {
      if (cmdEnumChatRoom === CmdEnumChatRoom.ChatRoom_UNION && cmdChatItem.playerId === NOBODY) clock.defer(panel, renew);
    });
}
