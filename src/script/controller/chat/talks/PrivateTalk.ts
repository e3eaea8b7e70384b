import type { CmdBasePlayer, CmdChatItem, CmdChatPlayerInfo, CmdChatPrivateListRspMsg } from '../../../../netProto/messages';
import { Game } from '../../../Game';
import { sortBy } from '../../../utils/sortBy';
import { isSelf } from '../../common/rows/players';
import type { ChatLine } from '../row/message';

/** What the player and somebody else have said to each other. New lines may come before the former ones. */
export class PrivateTalk {
  private readonly items = new Map<bigint, CmdChatItem>();
  /** Nothing until the server has told of the former lines. */
  private speakers: readonly CmdChatPlayerInfo[] | undefined;

  constructor(readonly partner: CmdBasePlayer) {}

  get isLoaded(): boolean {
    return !!this.speakers;
  }

  take({ cmdChatPlayerInfo, tlCmdChatPrivate }: Pick<CmdChatPrivateListRspMsg, 'cmdChatPlayerInfo' | 'tlCmdChatPrivate'>): void {
    this.speakers = cmdChatPlayerInfo;
    for (const { cmdChatItem } of tlCmdChatPrivate) this.items.set(cmdChatItem.id, cmdChatItem);
  }

  /** False for a line of another conversation, and for one that is known. */
  hear(item: CmdChatItem): boolean {
    const { id, playerId } = item;
    if (this.items.has(id) || !(playerId === this.partner.id || isSelf(playerId))) return false;
    this.items.set(id, item);
    return true;
  }

  /** In their order. */
  get lines(): ChatLine[] {
    const items = sortBy([...this.items.values()], ({ id, sendTime }) => [sendTime, Number(id)]);
    return items.map((item) => ({ cmdChatItem: { ...item, cmdChatPlayerInfo: this.speakerOf(item) } }));
  }

  private speakerOf({ cmdChatPlayerInfo, playerId }: CmdChatItem): CmdChatPlayerInfo {
    const told = this.speakers?.find(({ cmdBasePlayer }) => cmdBasePlayer.id === playerId) ?? cmdChatPlayerInfo;
    if (told) return told;
    const own = isSelf(playerId) && Game.ModelMgr.ModelPlayer.getCmdPlayer();
    const cmdBasePlayer = own ? { ...own, headFrameRefId: 0 } : this.partner;
    return { cmdBasePlayer, zoneId: 0, cmdPlayerLeagueInfo: null, chatBubbleRefId: 0, flag: 0, time: 0 };
  }
}
