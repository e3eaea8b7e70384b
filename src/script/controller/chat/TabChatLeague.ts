/*
 * Binds the shared public tab to the league room, and loads messages again when the player's
 * league data change while the tab is entered.
 */
import { EventType } from '../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { CmdEnumChatRoom } from '../../../netProto/CmdInterface';
import { Game } from '../../Game';
import { TabChat } from './TabChat';

/** The player's league. */
export class TabChatLeague extends TabChat {
  static override readonly __cname: string = 'TabChatLeague';

  override init(): void {
    super.init();
    GameCacheMgr.instance.getCache('CmdPlayerLeagueInfo').eventProxy.addListener(EventType.onChange, this, this.onMove);
  }

  /** From one league to another, which has a room of its own. */
  private onMove(): void {
    // If the tab is not entered, nothing is lost: the next entry calls bringMessages itself.
    if (this.isEnter && Game.ModelMgr.ModelLeague.isHaveLeague()) this.bringMessages();
  }

  getComName() {
    return '聊天_联盟' as const;
  }

  getCmdEnumChatRoom(): CmdEnumChatRoom {
    return CmdEnumChatRoom.ChatRoom_UNION;
  }
}
