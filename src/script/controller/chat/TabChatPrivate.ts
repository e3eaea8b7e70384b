/*
 * Lists private conversations and lets the player remove them. The base class requests and sorts
 * the rooms and hands them to showRooms, which keeps them so that switching delete mode can redraw
 * without asking the server. Both the mode switch and new rooms end in changeRemove, the one place
 * that sets the page and fills the list.
 */
import type { CmdChatPrivateRoom } from '../../../netProto/messages';
import type { ShowRows, ViewAt } from '../../../uikit';
import { Game } from '../../Game';
import { chatWindow } from './chatWindow';
import { TabChatRooms } from './TabChatRooms';

/** With other players. In delete mode each conversation has a button that ends it. */
export class TabChatPrivate extends TabChatRooms<CmdChatPrivateRoom> {
  static override readonly __cname: string = 'TabChatPrivate';

  protected readonly news = 'CmdChatPrivateBroMsg';
  private isDeleting = false;
  private rooms: readonly CmdChatPrivateRoom[] = [];
  private showRows!: ShowRows<CmdChatPrivateRoom>;

  override init(): void {
    super.init();
    const { part: view } = this;
    this.showRows = view
      .tm('list')
      .initVirtualList(this, this.itemRenderer, this.onClickItem)
      .keyedBy(({ id }) => id);
    view.tm('按钮_删除').setClick(this, this.changeRemove, [true]);
    view.tm('按钮_取消').setClick(this, this.changeRemove, [false]);
  }

  protected override async request(): Promise<readonly CmdChatPrivateRoom[] | undefined> {
    const answer = await Game.AppNetwork.sendQuiet('CmdChatPrivateRoomListReqMsg', {}, this);
    // A freshly requested list ends delete mode. Removing a conversation does not pass through
    // here, so several can be removed in a row.
    if (answer) this.isDeleting = false;
    return answer?.tlCmdChatPrivateRoom;
  }

  protected override showRooms(rooms: readonly CmdChatPrivateRoom[]): void {
    this.rooms = rooms;
    // Passes the present mode back in, just to redraw the page and the rows.
    this.changeRemove(this.isDeleting);
  }

  private changeRemove(isDeleting: boolean): void {
    this.isDeleting = isDeleting;
    // An empty list wins over the mode: with no rooms the page is '无' even while deleting.
    this.part.tmc('状态').selectedPage = !this.rooms.length ? '无' : isDeleting ? '取消' : '删除';
    // The rows must be drawn again even if the rooms are the same, because each one shows the
    // mode.
    this.showRows(this.rooms);
  }

  private itemRenderer(_index: number, row: ViewAt<'ui://chat/组件_聊天_私聊行'>, room: CmdChatPrivateRoom): void {
    const { gender, headFrameRefId, img, name } = room.cmdChatPlayerInfo.cmdBasePlayer;
    this.showRoom(row, name, room);
    row.tm('组件_通用_头像').updateHead(img, gender, !!headFrameRefId, headFrameRefId);
    row.tmc('性别').selectedPage = gender === 1 ? '男' : '女';
    row.tmc('是否删除').isOn = this.isDeleting;
    // Bound on each draw, because a virtual list reuses its rows for other rooms.
    row.tm('按钮_关闭').setClick(this, this.removePrivateRoom, [room.id]);
  }

  private async removePrivateRoom(chatPrivateRoomKey: string): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdChatPrivateRoomDeleteReqMsg', { chatPrivateRoomKey }, this);
    // The answer brings the new list, which is sorted and shown without another request. Without
    // an answer the row stays.
    if (answer) this.updateList(answer.tlCmdChatPrivateRoom);
  }

  private onClickItem(row: ViewAt<'ui://chat/组件_聊天_私聊行'>, _index: number, room: CmdChatPrivateRoom): void {
    // In delete mode a tap beside the button must not open the conversation.
    if (this.isDeleting) return;
    row.tmc('红点').isOn = false;
    void Game.CtrlMgr.CtrlChat.showPanelChatPrivate(room.cmdChatPlayerInfo.cmdBasePlayer);
  }

  private get part() {
    return chatWindow(this).tm('聊天_私聊');
  }
}
