/*
 * Lists the player's group chats in a virtual list, one row per group with a collage of faces. The
 * base class asks for the rooms, sorts them and calls showRooms; this class supplies the request,
 * the row drawing and the tap that opens a group.
 */
import type { CmdChatFlockRoom } from '../../../netProto/messages';
import type { ShowRows, ViewAt } from '../../../uikit';
import { Game } from '../../Game';
import { chatWindow } from './chatWindow';
import { shortName, TabChatRooms } from './TabChatRooms';

/** Faces that a group shows. */
const FACES = [1, 2, 3, 4, 5, 6, 7, 8, 9] as const;

/** Of several players. Whoever wants to leave one does so in its settings. */
export class TabChatGroup extends TabChatRooms<CmdChatFlockRoom> {
  static override readonly __cname: string = 'TabChatGroup';

  protected readonly news = 'CmdChatFlockBroMsg';
  private showRows!: ShowRows<CmdChatFlockRoom>;

  override init(): void {
    super.init();
    // Init must run before the first showRooms, as the function that fills the list is made here.
    // Rows are keyed by room id, since sorting by last chat moves them.
    this.showRows = this.part
      .tm('list')
      .initVirtualList(this, this.itemRenderer, this.onClickItem)
      .keyedBy(({ id }) => id);
  }

  protected override async request(): Promise<readonly CmdChatFlockRoom[] | undefined> {
    // No answer gives undefined, on which the base class leaves the old rows standing.
    return (await Game.AppNetwork.sendQuiet('CmdChatFlockRoomListReqMsg', {}, this))?.tlCmdChatFlockRoom;
  }

  protected override showRooms(rooms: readonly CmdChatFlockRoom[]): void {
    this.part.tmc('状态').selectedPage = rooms.length ? '删除' : '无';
    this.showRows(rooms);
  }

  private itemRenderer(_index: number, row: ViewAt<'ui://chat/组件_聊天_群聊行'>, room: CmdChatFlockRoom): void {
    this.showRoom(row, shortName(room.name), room);
    const faces = row.tm('组件_头像');
    // With 12 pictures only 9 remain, the page '9' is chosen and each index finds its entry in
    // FACES.
    const images = room.tlImg.slice(0, FACES.length);
    faces.tmc('数量').select(String(images.length));
    images.forEach((image, i) => faces.tm(`组件_通用_头像${FACES[i]!}`).updateHead(image, 2, false));
  }

  private onClickItem(row: ViewAt<'ui://chat/组件_聊天_群聊行'>, _index: number, { id }: CmdChatFlockRoom): void {
    // Cleared on the row at once, without waiting for a new list.
    row.tmc('红点').isOn = false;
    void Game.CtrlMgr.CtrlChat.showPanelChatGroup(id);
  }

  private get part() {
    return chatWindow(this).tm('聊天_群聊');
  }
}
