import { FW } from '../../../../framework/FW';
import type { CmdBasePlayer, CmdChatPlayerInfo } from '../../../../netProto/messages';
import type { ShowRows, ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import { PanelFullBase } from '../../common/PanelFullBase';
import { isSelf } from '../../common/rows/players';
import { PanelChatGroup } from '../talks/PanelChatGroup';
import { PanelChatGroupConfig } from './PanelChatGroupConfig';
import { PlayerChoice } from './PlayerChoice';
import type { Candidate } from './PlayerChoice';

interface Room {
  readonly roomId: number;
  readonly tlCmdMember: readonly CmdChatPlayerInfo[];
}

/** The leader of a group removes others from it. */
export class PanelChatGroupMemberDel extends PanelFullBase {
  static override readonly __cname: string = 'PanelChatGroupMemberDel';

  private roomId = 0;
  private members: readonly CmdBasePlayer[] = [];
  private choice!: PlayerChoice;
  private showRows!: ShowRows<Candidate>;

  override getPoolUrl() {
    return 'ui://chat/组件_聊天_删除群聊成员' as const;
  }

  override init({ roomId, tlCmdMember }: Room): void {
    const { com } = this;
    this.roomId = roomId;
    this.members = tlCmdMember.map(({ cmdBasePlayer }) => cmdBasePlayer).filter(({ id }) => !isSelf(id));
    this.showRows = com
      .tm('list')
      .initVirtualList(this, this.renderItem, this.onClickItem)
      .keyedBy(({ player }) => player.id);
    const search = { field: com.tm('文本_搜索'), cancel: com.tm('按钮_取消'), page: com.tmc('搜索') };
    this.choice = new PlayerChoice(search, () => this.refresh());
    com.tm('按钮_确定').setClick(this, this.onKickOut);
    this.choice.onCancelSearch();
  }

  private refresh(): void {
    const { choice, com, members } = this;
    com.tm('按钮_确定').tmc('变灰').isOn = !choice.chosen.size;
    this.showRows(choice.find(members));
  }

  private renderItem(_index: number, row: ViewAt<'ui://chat/组件_聊天_选择行'>, candidate: Candidate): void {
    this.choice.renderRow(row, candidate);
  }

  private onClickItem(_row: unknown, _index: number, { player }: Candidate): void {
    this.choice.toggle(player);
  }

  private async onKickOut(): Promise<void> {
    const tlPlayerId = [...this.choice.chosen.keys()];
    if (!tlPlayerId.length) return Game.showTip(FW.G_W('请选择要踢出移除的玩家'));
    const answer = await Game.AppNetwork.send('CmdChatFlockDeleteMemberReqMsg', { tlPlayerId, roomId: this.roomId }, this);
    if (!answer) return;
    const { GamePanelMgr } = FW;
    if (answer.delete) {
      await GamePanelMgr.removeGamePanelByClass(PanelChatGroupConfig);
      await GamePanelMgr.removeGamePanelByClass(PanelChatGroup);
      Game.showTip(FW.G_W('群聊已解散'));
    } else {
      await Game.CtrlMgr.CtrlChat.showPanelChatGroup(answer.roomId);
      Game.showTip(FW.G_W('玩家已经被移除群聊'));
    }
    await this.closePanel();
  }
}
