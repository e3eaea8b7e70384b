import { FW } from '../../../../framework/FW';
import type { CmdBasePlayer } from '../../../../netProto/messages';
import type { ShowRows, ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import { sortBy } from '../../../utils/sortBy';
import { PanelFullBase } from '../../common/PanelFullBase';
import { letterOf, OTHER } from './names';
import { PlayerChoice } from './PlayerChoice';
import type { Candidate } from './PlayerChoice';

const LETTERS = Array.from('ABCDEFGHIJKLMNOPQRSTUVWXYZ');

/** The player chooses friends for a new group, or for one that is there. */
export class PanelChatGroupSelect extends PanelFullBase {
  static override readonly __cname: string = 'PanelChatGroupSelect';

  /** Of a group that is there. */
  private roomId: number | undefined;
  private members: ReadonlySet<bigint> = new Set();
  private friends: readonly CmdBasePlayer[] = [];
  /** Those who can be invited, by the letters of their names. */
  private candidates: readonly Candidate[] = [];
  private choice!: PlayerChoice;
  private showFriends!: ShowRows<Candidate>;
  private showFound!: ShowRows<Candidate>;

  override getPoolUrl() {
    return 'ui://chat/组件_聊天_群聊选择' as const;
  }

  override init(roomId?: number): void {
    const { com } = this;
    this.roomId = roomId;
    this.showFriends = com
      .tm('list')
      .initVirtualList(this, this.renderItem, this.onClickItem)
      .keyedBy(({ player }) => player.id);
    this.showFound = com
      .tm('list2')
      .initVirtualList(this, this.renderItem, this.onClickItem)
      .keyedBy(({ player }) => player.id);
    const search = { field: com.tm('文本_搜索'), cancel: com.tm('按钮_取消'), page: com.tmc('搜索') };
    this.choice = new PlayerChoice(search, () => this.refresh());
    com.tmc('空').isOn = false;
    com.tm('按钮_确定').setClick(this, this.onCreateGroupChat);
    for (const letter of ['all', ...LETTERS]) com.getChild(letter)?.setClick(this, this.onClickToListView, [letter]);
    this.choice.onCancelSearch();
    void this.updateView();
  }

  private async updateView(): Promise<void> {
    const { roomId } = this;
    if (roomId) {
      const room = await Game.AppNetwork.send('CmdChatFlockRoomInfoReqMsg', { roomId }, this);
      if (!room) return;
      this.members = new Set(room.tlCmdChatPlayerInfo.map(({ cmdBasePlayer }) => cmdBasePlayer.id));
    }
    const answer = await Game.AppNetwork.send('CmdFriendListReqMsg', {}, this);
    if (!answer) return;
    this.friends = answer.tlCmdFriendInfo.map(({ basePlayer }) => basePlayer);
    this.com.tmc('空').isOn = !this.friends.length;
    this.candidates = byLetters(this.friends.filter(({ id }) => !this.members.has(id)));
    this.refresh();
  }

  private refresh(): void {
    const { choice } = this;
    this.com.tm('按钮_确定').tmc('变灰').isOn = !choice.chosen.size;
    if (choice.typed) this.showFound(choice.find(this.friends));
    else this.showFriends(this.candidates);
  }

  private renderItem(_index: number, row: ViewAt<'ui://chat/组件_聊天_选择行'>, candidate: Candidate): void {
    this.choice.renderRow(row, candidate);
  }

  private onClickItem(_row: unknown, _index: number, { player }: Candidate): void {
    this.choice.toggle(player);
  }

  /** To the top for a letter that nobody has. */
  private onClickToListView(wanted: string): void {
    const index = this.candidates.findIndex(({ letter }) => letter === wanted);
    // An answer that was lost is asked for again
    if (!this.friends.length) void this.updateView();
    else if (this.candidates.length) this.com.tm('list').scrollToView(Math.max(0, index), false, true);
  }

  private async onCreateGroupChat(): Promise<void> {
    const { CtrlChat } = Game.CtrlMgr;
    const { roomId } = this;
    const chosen = [...this.choice.chosen.values()];
    if (!chosen.length) return Game.showTip(FW.G_W('请选择要邀请加入群聊的玩家'));
    if (chosen.length === 1 && !roomId) return void CtrlChat.showPanelChatPrivate(chosen[0]!);
    const request = { tlPlayerId: chosen.map(({ id }) => id), roomId };
    const answer = await Game.AppNetwork.send('CmdChatFlockRoomCreateReqMsg', request, this);
    if (!answer) return;
    await this.closePanel();
    await CtrlChat.showPanelChatGroup(answer.roomId);
  }
}

/** The first of each letter tells it. */
function byLetters(players: readonly CmdBasePlayer[]): Candidate[] {
  const placed = players.map((player) => ({ player, letter: letterOf(player.name) }));
  const sorted = sortBy(placed, ({ letter }) => [letter === OTHER ? Infinity : letter.charCodeAt(0)]);
  return sorted.map(({ letter, player }, i) => (letter === sorted[i - 1]?.letter ? { player } : { player, letter }));
}
