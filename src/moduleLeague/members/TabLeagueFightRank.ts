/*
 * Ranks the league's members by fighting power. Entering the tab and coming back to its top both
 * ask for the whole list of members, which the model sorts. The player's place in that order
 * decides his own row, drawn by the same renderItem as those of the list. A click on anybody else
 * opens his player info.
 */
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import type { CmdLeagueMemberInfo } from '../../netProto/messages';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { isSelf } from '../../script/controller/common/rows/players';
import { Game } from '../../script/Game';
import type { ShowRows, ViewAt } from '../../uikit';

/** The strongest members. */
export class TabLeagueFightRank extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabLeagueFightRank';

  private showMembers!: ShowRows<CmdLeagueMemberInfo>;

  getPoolUrl() {
    return 'ui://league/组件_联盟_战力排行' as const;
  }

  init(): void {
    this.showMembers = this.com
      .tm('list')
      .initVirtualList(this, this.renderItem, this.onClickItem)
      .keyedBy(({ cmdBasePlayer }) => cmdBasePlayer.id);
    // Stays hidden until an answer tells the player's place.
    this.com.tm('组件_排名_自己').visible = false;
  }

  override enter(): void {
    void this.request();
  }

  override becomeTop(opened: boolean): void {
    if (!opened) void this.request();
  }

  private async request(): Promise<void> {
    const { ModelLeague } = Game.ModelMgr;
    const answer = await Game.AppNetwork.send('CmdLeagueMemberListReqMsg', { leagueId: ModelLeague.getMyLeagueId() }, this);
    // Without an answer the rows stay as they were.
    if (!answer) return;
    const members = ModelLeague.getSortedTlCmdLeagueMemberInfo([...answer.tlCmdLeagueMemberInfoList]);
    const place = members.findIndex(({ cmdBasePlayer }) => isSelf(cmdBasePlayer.id));
    const own = this.com.tm('组件_排名_自己');
    own.visible = place >= 0;
    // Places count from 0 here: whoever is third in the sorted list has place 2, and renderItem
    // passes on 3. If the player isn't in the list, his row is hidden and left undrawn.
    if (place >= 0) this.renderItem(place, own, members[place]!);
    this.showMembers(members);
  }

  private renderItem(index: number, row: ViewAt<'ui://league/组件_联盟_排行_战力'>, member: CmdLeagueMemberInfo): void {
    const { cmdBasePlayer, fightPower, zoneId } = member;
    // Shortened for display only; the order has been settled by then.
    const value = BigNumberUtil.shotNumber(fightPower);
    Game.CtrlMgr.CtrlCommon.renderItemRank1(row, cmdBasePlayer, index + 1, '', value);
    row.tm('文本_描述').text = Game.ModelMgr.ModelPlayer.getStringAreaName(zoneId);
  }

  private onClickItem(_row: unknown, _index: number, { cmdBasePlayer: { id } }: CmdLeagueMemberInfo): void {
    if (!isSelf(id)) void Game.CtrlMgr.CtrlPlayerInfo.showPanel(id);
  }
}
