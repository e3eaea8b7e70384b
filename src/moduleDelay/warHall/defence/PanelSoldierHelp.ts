import { FW } from '../../../framework/FW';
import type { CmdMarchPlayerInfo } from '../../../netProto/messages';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { Game } from '../../../script/Game';
import type { ShowRows, ViewAt } from '../../../uikit';

/** Friends whose soldiers guard the city. */
export class PanelSoldierHelp extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelSoldierHelp';

  /** Friends whose soldiers are listed. */
  private readonly unfolded = new Set<bigint>();
  private showFriends!: ShowRows<CmdMarchPlayerInfo>;

  getPoolUrl() {
    return 'ui://warHall/组件_战争大厅_援助' as const;
  }

  init(): void {
    const { com } = this;
    const CtrlWarHall = Game.CtrlMgr.CtrlWarHall!;
    com.tm('按钮_援助记录').setClick(CtrlWarHall, CtrlWarHall.showPanelHelpRecord);
    this.showFriends = com
      .tm('list')
      .initVirtualList(this, this.renderRow)
      .keyedBy(({ cmdBasePlayer }) => cmdBasePlayer.id);
    com.tmc('空').isOn = false;
    void this.ask();
  }

  private async ask(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdBaseAidListReqMsg', {}, this);
    if (answer) this.show(answer.tlCmdPlayerMarchInfo);
  }

  private show(friends: readonly CmdMarchPlayerInfo[]): void {
    this.com.tmc('空').isOn = !friends.length;
    this.showFriends(friends);
  }

  private renderRow(_index: number, row: ViewAt<'ui://warHall/组件_战争大厅_援助_行'>, friend: CmdMarchPlayerInfo): void {
    const { gender, headFrameRefId, id, img, name } = friend.cmdBasePlayer;
    const soldiers = friend.tlCmdMarchSoldierInfo;
    row.tm('头像').updateHead(img, gender, !!headFrameRefId, headFrameRefId);
    row.tm('文本_名字').text = name;
    row.tmc('性别').selectedPage = gender === 1 ? '男' : '女';
    row.tm('文本_部队数量').text = soldiers.reduce((sum, { num }) => sum + num, 0);
    row.tmc('详情').isOn = this.unfolded.has(id);
    row.tm('list').initVirtualList(this, (_, cell, { num, refId }: (typeof soldiers)[number]) => cell.updateByRefId(refId, num))(
      soldiers,
    );
    row.tm('按钮_展开').setClick(this, this.fold, [id]);
    row.tm('按钮_遣返').setClick(this, this.sendBack, [id]);
  }

  private fold(id: bigint): void {
    if (!this.unfolded.delete(id)) this.unfolded.add(id);
    this.com.tm('list').refreshVirtualList();
  }

  private async sendBack(aidPlayerId: bigint): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdBaseAidRepatriateReqMsg', { aidPlayerId }, this);
    // They may have gone home by themselves
    if (!answer) return this.ask();
    Game.showTip(FW.G_W('部队遣返成功！'));
    this.show(answer.tlCmdPlayerMarchInfo);
  }
}
