/*
 * Ranks members by what they have done in a day, in a week or in all. The last answer is kept in
 * members, so another period only sorts and filters it anew in showPeriod and asks nothing of the
 * server. Requests go out on entering, on coming back to the top, and through renews while the tab
 * is entered. The player's own row is drawn by the same renderItem as those of the list.
 */
import { FW } from '../../framework/FW';
import type { CmdLeagueMemberContribution } from '../../netProto/messages';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { isSelf } from '../../script/controller/common/rows/players';
import { Game } from '../../script/Game';
import { renews } from '../../script/utils/renews';
import type { ShowRows, ViewAt } from '../../uikit';

type Member = CmdLeagueMemberContribution;

/** By the numbers of periods: their buttons, and what members have done in each. */
const PERIODS = [
  ['按钮_日', 'dailyContribution'],
  ['按钮_周', 'weeklyContribution'],
  ['按钮_总', 'totalContribution'],
] as const;

/** Members who have done most for the league: today, this week, or ever. */
export class TabLeagueContributionRank extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabLeagueContributionRank';

  /**
   * An index into PERIODS, which the model's sorting gets as well: 1 is the weekly button and
   * weeklyContribution.
   */
  private period = 0;
  private members: readonly Member[] = [];
  private showMembers!: ShowRows<Member>;

  getPoolUrl() {
    return 'ui://league/组件_联盟_贡献排行' as const;
  }

  init(): void {
    this.showMembers = this.com
      .tm('list')
      .initVirtualList(this, this.renderItem, this.onClickItem)
      .keyedBy(({ cmdBasePlayer }) => cmdBasePlayer.id);
    for (const [period, [button]] of PERIODS.entries()) this.com.tm(button).setClick(this, this.choose, [period]);
    // Must follow the setting of showMembers, which showPeriod calls. There are no members yet, so
    // this marks the daily button, hides the own row and shows an empty list.
    this.choose(0);
    renews(this, () => this.isEnter && this.request());
  }

  override enter(): void {
    void this.request();
  }

  override becomeTop(opened: boolean): void {
    if (!opened) void this.request();
  }

  private async request(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdLeagueMemberContributionListReqMsg', {}, this);
    // A request without an answer leaves the former ranking on the screen.
    if (!answer) return;
    this.members = answer.tlCmdLeagueMemberContribution;
    this.showPeriod();
  }

  private choose(period: number): void {
    this.period = period;
    for (const [i, [button]] of PERIODS.entries()) this.com.tm(button).tmc('选中').isOn = i === period;
    this.showPeriod();
  }

  private doneBy(member: Member): number {
    return member[PERIODS[this.period]![1]];
  }

  private showPeriod(): void {
    // The model gets a copy, so the kept answer stays in its order even if the sorting is done in
    // place.
    const members = Game.ModelMgr.ModelLeague.getSortedTlCmdLeagueMemberContribution([...this.members], this.period);
    const place = members.findIndex(({ cmdBasePlayer }) => isSelf(cmdBasePlayer.id));
    const own = this.com.tm('组件_排名_自己');
    own.visible = place >= 0;
    if (place >= 0) {
      const isRanked = this.doneBy(members[place]!) > 0;
      // An index of -1 gives place 0 for a player who has done nothing, while the first of the
      // ranking has index 0 and gets place 1.
      this.renderItem(isRanked ? place : -1, own, members[place]!);
      // Has to follow renderItem, which writes the name of the area into the same text.
      if (!isRanked) own.tm('文本_描述').text = FW.G_W('未上榜');
    }
    // Those with 0 are left out only here, so the own place was looked up among all members.
    this.showMembers(members.filter((member) => this.doneBy(member) !== 0));
  }

  private renderItem(index: number, row: ViewAt<'ui://league/组件_联盟_排行_贡献'>, member: Member): void {
    Game.CtrlMgr.CtrlCommon.renderItemRank1(row, member.cmdBasePlayer, index + 1, '', this.doneBy(member));
    row.tm('文本_描述').text = Game.ModelMgr.ModelPlayer.getStringAreaName(member.zoneId);
  }

  private onClickItem(_row: unknown, _index: number, member: Member): void {
    if (!isSelf(member.cmdBasePlayer.id)) void Game.CtrlMgr.CtrlLeague!.showPanelLeagueManage(member);
  }
}
