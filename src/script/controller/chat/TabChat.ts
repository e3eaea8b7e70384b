/*
 * Keeps a list of messages in step with one chat room, which subclasses pick by room kind and view
 * name. Opening prepares the room, and only then is it stored, listened to and drawn. From there
 * each room update or change of the player's own ornaments redraws the sorted lines. Pulling down
 * asks the same room for history and adds it through a separate path of the list. Every wait is
 * followed by a check that the tab still exists.
 */
import { EventType } from '../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import type { CmdEnumChatRoom } from '../../../netProto/CmdInterface';
import type { CmdOrnament } from '../../../netProto/messages';
import type { ViewAt } from '../../../uikit';
import { AppGameTab } from '../../base/AppGameTab';
import { Game } from '../../Game';
import type { ObjChatRoom } from '../../model/chat/ObjChatRoom';
import { sortBy } from '../../utils/sortBy';
import { chatWindow } from './chatWindow';
import { MessageList } from './row/MessageList';
import type { ChatLine } from './row/message';

/** A public room. Pulling its messages down brings older ones. */
export abstract class TabChat extends AppGameTab {
  static override readonly __cname: string = 'TabChat';

  /** Nothing until its messages are there. */
  private objChatRoom: ObjChatRoom | undefined;
  private list!: MessageList;

  abstract getComName(): '聊天_世界' | '聊天_跨服' | '聊天_联盟';
  abstract getCmdEnumChatRoom(): CmdEnumChatRoom;

  /** Where players of several servers talk. */
  protected serverNameOf?(line: ChatLine): string;

  init(): void {
    const { part: view } = this;
    // The server name function is handed over only if a subclass defines it, so the list can tell
    // the two cases apart. The arrow keeps `this` bound to the tab.
    this.list = new MessageList(this, view, {
      room: this.getCmdEnumChatRoom(),
      serverNameOf: this.serverNameOf && ((line) => this.serverNameOf!(line)),
    });
    view.tmc('是否空').isOn = false;
    view.tm('list').setOn('pullDown', this, this.onPullDownToRefresh);
    GameCacheMgr.instance.getCache('CmdOrnament').eventProxy.addListener(EventType.onUpdate, this, this.updateCmdOrnament);
    void this.initView();
  }

  /** Its messages may not have come the first time, or be those of another league by now. */
  override enter(_param: unknown, isFirst: boolean): void {
    // On the first entry init has already started loading, so a second request is spared.
    if (!isFirst) this.bringMessages();
  }

  protected bringMessages(): void {
    // Also true while no room is stored, which makes a failed first load try again on the next
    // entry.
    if (!this.objChatRoom?.getIsReady()) void this.initView();
  }

  override release(): void {
    // The room belongs to ModelChat and outlives the tab, so its listener has to be taken off
    // here.
    this.objChatRoom?.eventHelp.removeCallerListener(this);
  }

  getObjChatRoom(): ObjChatRoom | undefined {
    return this.objChatRoom;
  }

  scrollBottom(): void {
    this.list.scrollBottom(true);
  }

  private async initView(): Promise<void> {
    const room = Game.ModelMgr.ModelChat.getOrCreateObjChatRoom(this.getCmdEnumChatRoom());
    const isReady = await room.prepare_cor();
    // The tab may have been closed during the wait; its view must not be touched then.
    if (this.destroyed) return;
    // The room is not stored on failure, so bringMessages will try again.
    if (!isReady) return void (this.part.tmc('是否空').isOn = true);
    this.objChatRoom = room;
    room.eventHelp.addListener('UpDateChat', this, this.updateList);
    this.updateList();
  }

  private updateList(): void {
    this.list.show(this.lines, this.mayHaveOlder);
  }

  private get lines(): ChatLine[] {
    // Sorted by send time, oldest first, on a copy, so that the room's own array keeps its order.
    return sortBy([...(this.objChatRoom?.getTlCmdChatContent() ?? [])], ({ cmdChatItem }) => [cmdChatItem.sendTime]);
  }

  private get mayHaveOlder(): boolean {
    // Without a room this is true, as undefined is negated.
    return !this.objChatRoom?.getIsNoHistory();
  }

  /** The player has put on another frame or bubble. */
  private updateCmdOrnament({ type }: CmdOrnament): void {
    const { RefOrnamentType } = Game.RefMgr;
    // Other kinds of ornament do not change how a line looks, so they cause no redraw.
    if (['headFrame', 'chatBubble'].some((key) => RefOrnamentType.getData(key)?.type === type)) this.updateList();
  }

  // ---- Older messages ----

  private async onPullDownToRefresh(): Promise<void> {
    const { header, objChatRoom: room } = this;
    const pane = this.part.tm('list').scrollPane!;
    const page = header.tmc('c1');
    // A second pull while one request is running is ignored.
    if (!room || page.selectedPage === '加载中') return;
    if (!this.mayHaveOlder) {
      page.selectedPage = '没有更多';
      return;
    }
    page.selectedPage = '加载中';
    // Holds the header open at its full height while the request runs; the later 0 lets it close
    // again.
    pane.lockHeader(header.height);
    const hasCome = await room.requestHistory();
    if (this.destroyed) return;
    page.selectedPage = '下拉提示';
    pane.lockHeader(0);
    // If nothing came, the list stays as it is, and only the header goes back.
    if (hasCome) this.list.showOlder(this.lines, this.mayHaveOlder);
  }

  private get header(): ViewAt<'ui://chat/组件_聊天_更早'> {
    return this.part.tm('list').scrollPane!.header as ViewAt<'ui://chat/组件_聊天_更早'>;
  }

  /** Its part of the window. */
  private get part(): ViewAt<'ui://chat/组件_聊天_频道'> {
    return chatWindow(this).tm(this.getComName());
  }
}
