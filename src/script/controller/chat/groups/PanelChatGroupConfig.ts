import { FW } from '../../../../framework/FW';
import type { CmdChatFlockRoomAlterRspMsg, CmdChatPlayerInfo } from '../../../../netProto/messages';
import type { ShowRows, ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import { sortBy } from '../../../utils/sortBy';
import { PanelFullBase } from '../../common/PanelFullBase';
import { isSelf } from '../../common/rows/players';
import { showFace } from '../../friend/showFace';
import { PanelChatGroup } from '../talks/PanelChatGroup';

/** Members on the first page: of more than these, one less is shown there. */
const MOST = 20;
const LONGEST_NAME = 20;

/** A member, or a button that adds or removes some. */
type Cell = CmdChatPlayerInfo | 'add' | 'kick';

const keyOf = (member: Cell): unknown => (typeof member === 'string' ? member : member.cmdBasePlayer.id);

/** What a group is called, who is in it, and whether it may disturb the player. */
export class PanelChatGroupConfig extends PanelFullBase {
  static override readonly __cname: string = 'PanelChatGroupConfig';

  private roomId = 0;
  /** As the server has it; empty for a group without one. */
  private name = '';
  private isQuiet = false;
  /** The leader first. */
  private members: readonly CmdChatPlayerInfo[] = [];
  private showCells!: ShowRows<Cell>;
  private showAll!: ShowRows<Cell>;

  override getPoolUrl() {
    return 'ui://chat/组件_聊天_群聊设置' as const;
  }

  override init(roomId: number): void {
    const { com } = this;
    this.roomId = roomId;
    this.showCells = com.tm('list').initVirtualList(this, this.renderListItem).keyedBy(keyOf);
    this.showAll = com.tm('list2').initVirtualList(this, this.renderListItem).keyedBy(keyOf);
    com.tmc('更多').isOn = false;
    com.tmc('是否显示满').isOn = false;
    com.tm('文本_名称').text = '';
    com.tm('按钮_确定').setClick(this, this.onSure);
    com.tm('按钮_更多').setClick(this, this.onMoreMember);
    com.tm('按钮_删除').setClick(this, this.onClickDel);
    com.tm('按钮_免打扰').setClick(this, this.onClickIgnore);
    void this.updateView();
  }

  /** Members may have come or gone. */
  override becomeTop(opened: boolean, roomId = this.roomId): void {
    this.roomId = roomId;
    if (!opened) void this.updateView();
  }

  override async clickBack(): Promise<void> {
    const { com } = this;
    if (com.tmc('更多').isOn) com.tmc('更多').isOn = false;
    else await super.clickBack();
  }

  private async updateView(): Promise<void> {
    const { com, roomId } = this;
    const room = await Game.AppNetwork.send('CmdChatFlockRoomInfoReqMsg', { roomId }, this);
    if (!room) return;
    const { leaderPlayerId: leader, tlCmdChatPlayerInfo } = room;
    this.take(room);
    this.members = sortBy([...tlCmdChatPlayerInfo], ({ cmdBasePlayer: { id }, time }) => [
      Number(id !== leader),
      time,
      Number(id),
    ]);
    const isFull = this.members.length > MOST;
    com.tmc('是否显示满').isOn = isFull;
    const shown = isFull ? this.members.slice(0, MOST - 1) : this.members;
    this.showCells([...shown, 'add', ...(isSelf(leader) ? (['kick'] as const) : [])]);
    this.showAll(this.members);
  }

  private take({ ignore, name }: CmdChatFlockRoomAlterRspMsg): void {
    this.name = name;
    this.com.tm('文本_名称').text = name || FW.G_W('未命名');
    this.showQuiet(ignore);
  }

  private showQuiet(isQuiet: boolean): void {
    this.isQuiet = isQuiet;
    this.com.tm('按钮_免打扰').tmc('按钮_控制').selectedPage = isQuiet ? '打开' : '关闭';
  }

  // ---- Members ----

  private renderListItem(_index: number, cell: ViewAt<'ui://chat/组件_聊天_群成员'>, member: Cell): void {
    const player = typeof member === 'string' ? undefined : member.cmdBasePlayer;
    cell.tmc('添加').isOn = member === 'add';
    cell.tmc('踢人').isOn = member === 'kick';
    cell.tm('按钮_添加').setClick(this, this.onAddMember);
    cell.tm('按钮_踢人').setClick(this, this.onKickMemberOut);
    cell.tm('文本_名字').text = player?.name ?? '';
    if (player) showFace(cell.tm('组件_通用_头像'), player, true);
  }

  private onAddMember(): void {
    void Game.CtrlMgr.CtrlChat.showPanelChatGroupSelect(this.roomId);
  }

  private onKickMemberOut(): void {
    void Game.CtrlMgr.CtrlChat.showPanelChatGroupMemberDel(this.roomId, this.members);
  }

  private onMoreMember(): void {
    this.com.tmc('更多').isOn = true;
  }

  // ---- Settings ----

  private async onSure(): Promise<void> {
    const { RefForbidWord } = Game.RefMgr;
    const name = this.com.tm('文本_名称').text;
    if (name === this.name) return;
    if (!name) Game.showTip(FW.G_W('群聊名称不能为空！'));
    else if (RefForbidWord.isHaveForbidWord(name)) Game.showTip(FW.G_W('群聊名称不能包含敏感字!'));
    else if (name.includes('#') || RefForbidWord.isHaveIllegalName(name)) Game.showTip(FW.G_W('群聊名称不能包含违规字!'));
    else if (name.length > LONGEST_NAME) Game.showTip(FW.G_W('群聊名称不能超过20个字符！'));
    else await this.alter({ name });
  }

  private async onClickIgnore(): Promise<void> {
    this.showQuiet(!this.isQuiet);
    await this.alter({});
    await this.closePanel();
  }

  private async alter(change: { readonly name?: string }): Promise<void> {
    const request = { ...change, roomId: this.roomId, ignore: this.isQuiet };
    const answer = await Game.AppNetwork.send('CmdChatFlockRoomAlterReqMsg', request, this);
    if (!answer) return;
    Game.showTip(FW.G_W('修改成功'));
    this.take(answer);
  }

  private async onClickDel(): Promise<void> {
    if (!(await Game.AppNetwork.send('CmdChatFlockRoomExitReqMsg', { roomId: this.roomId }, this))) return;
    Game.showTip(FW.G_W('退出群聊成功'));
    // It would come to the top, and ask for what the player can't read any more
    await FW.GamePanelMgr.removeGamePanelByClass(PanelChatGroup);
    await this.closePanel();
  }
}
