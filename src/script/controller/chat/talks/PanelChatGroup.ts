/*
 * Shows the talk of one group by asking the server for its lines again when the panel is begun,
 * when it comes back to the top and when a new line is broadcast. `begin` sets `roomId`, clears
 * the screen and calls `initView`, which draws the answer. `roomId` may change during a wait, so
 * the methods that wait keep the value they started with.
 */
import { FW } from '../../../../framework/FW';
import { NetSocket } from '../../../../framework/net/NetSocket';
import type { CmdChatContent, CmdChatFlockBroMsg } from '../../../../netProto/messages';
import { Game } from '../../../Game';
import { sortBy } from '../../../utils/sortBy';
import { shortName } from '../TabChatRooms';
import { TalkPanel } from './TalkPanel';

interface Room {
  readonly cmdRoomId: number;
}

export class PanelChatGroup extends TalkPanel {
  static override readonly __cname: string = 'PanelChatGroup';

  override defaultTitle = FW.G_W('群聊');
  private roomId = 0;

  override init({ cmdRoomId }: Room): void {
    super.init(undefined);
    const { com } = this;
    com.tmc('设置').selectedPage = '显示';
    // Reads `roomId` at the click, so the button follows when the panel turns to another group.
    com.tm('按钮_设置').setClick(this, () => Game.CtrlMgr.CtrlChat.showPanelChatGroupConfig(this.roomId));
    NetSocket.msgEventProxy.addListener('CmdChatFlockBroMsg', this, this.addMassage);
    this.begin(cmdRoomId);
  }

  override becomeTop(opened: boolean, param?: Room): void {
    if (opened) return;
    // Another group empties the field as well; for the same one what is typed stays.
    if (param && param.cmdRoomId !== this.roomId) this.begin(param.cmdRoomId);
    // Its name may have been changed in the settings
    else void this.initView();
  }

  private begin(roomId: number): void {
    this.roomId = roomId;
    this.enterRoom(roomId, FW.G_W('说点什么'));
    void this.initView();
  }

  /** Answers whether a line is among those of the group. */
  private async initView(wanted?: bigint): Promise<boolean> {
    const { roomId } = this;
    const answer = await Game.AppNetwork.sendQuiet('CmdChatFlockContentListReqMsg', { roomId }, this);
    // The player may have turned to another group meanwhile; its screen must not get these lines.
    if (!answer || roomId !== this.roomId) return false;
    this.setTitle(shortName(answer.name || this.getTitle()!));
    // Lines of the same second follow their ids.
    const lines = sortBy([...answer.tlCmdChatFlock], ({ cmdChatItem: { id, sendTime } }) => [sendTime, Number(id)]);
    this.list.show(lines);
    return lines.some(({ cmdChatItem }) => cmdChatItem.id === wanted);
  }

  /** Nobody tells to which of the player's groups a new line belongs. */
  private async addMassage({ cmdChatFlock }: CmdChatFlockBroMsg): Promise<void> {
    const { roomId } = this;
    // The new list decides: only if it has the id of the line is the group marked as read. After a
    // change of group `initView` gives false, so `readAll` goes out only for the group that was
    // asked about.
    if (!(await this.initView(cmdChatFlock.cmdChatItem.id))) return;
    void Game.AppNetwork.sendQuiet('CmdChatFlockContentListReqMsg', { roomId, readAll: true });
  }

  protected override async say(cmdChatContent: CmdChatContent): Promise<boolean> {
    return !!(await Game.AppNetwork.send('CmdChatFlockSendReqMsg', { roomId: this.roomId, cmdChatContent }, this));
  }
}
