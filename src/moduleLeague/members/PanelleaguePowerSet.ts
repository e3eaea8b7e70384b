/*
 * Gives one member, or several at once, a rank from 1 to 4. A choice is only kept and marked until
 * onOk sends it for all of them. The answer brings the members with their new ranks, and the
 * manage panel is opened with these, so that further orders don't start from old ones.
 */
import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { sortBy } from '../../script/utils/sortBy';
import { PanelLeagueMember } from './PanelLeagueMember';
import { idsOf, showRanked } from './ranked';
import type { Ordered } from './ranked';

const RANKS = [1, 2, 3, 4] as const;

/** Gives members another rank. */
export class PanelleaguePowerSet extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelleaguePowerSet';

  private ordered!: Ordered;
  private rank = 0;

  getPoolUrl() {
    return 'ui://league/组件_联盟_权限设置' as const;
  }

  init(ordered: Ordered): void {
    const { com } = this;
    this.ordered = ordered;
    showRanked(com, ordered.member);
    com.tmc('职位').select(`R${Game.ModelMgr.ModelLeague.getCmdPlayerLeagueInfo()?.leagueLevel}`);
    for (const rank of RANKS) com.tm(`按钮_R${rank}`).setClick(this, this.choose, [rank]);
    com.tm('按钮_确定').setClick(this, this.onOk);
    // Starts from the first member's rank. For him alone the confirm button is grey then; with
    // ranks 3 and 2 it isn't, since 3 would change the second.
    this.choose(ordered.member.leagueLevel);
  }

  private choose(chosen: number): void {
    this.rank = chosen;
    for (const rank of RANKS) this.com.tm(`按钮_R${rank}`).tmc('选中').isOn = rank === chosen;
    this.com.tm('按钮_确定').greyed = !this.isNew;
  }

  /** Whether the chosen rank changes that of any member. */
  private get isNew(): boolean {
    const { member, members = [member] } = this.ordered;
    return members.some(({ leagueLevel }) => leagueLevel !== this.rank);
  }

  private async onOk(): Promise<void> {
    const { ordered, rank: level } = this;
    // Greying is only how the button looks here, so a choice that changes nobody ends in a tip
    // instead of a request.
    if (!this.isNew) return Game.showTip(FW.G_W('没有任何改变!'));
    const answer = await Game.AppNetwork.send('CmdLeagueMemberLevelAlterReqMsg', { playerId: idsOf(ordered), level }, this);
    // Without an answer the panel stays open with the choice as it was.
    if (!answer) return;
    await this.closePanel();
    if (ordered.members) FW.GamePanelMgr.getGamePanelByClass(PanelLeagueMember)?.clearSelected();
    const members = sortBy([...answer.tlCmdLeagueMemberInfo], ({ cmdBasePlayer }) => [-cmdBasePlayer.level]);
    // The first of the sorted members becomes the one the manage panel is about. An order to a
    // single member passes no list, so it goes on as one to a single member.
    if (members[0]) await Game.CtrlMgr.CtrlLeague!.showPanelLeagueManage(members[0], ordered.members && members);
  }
}
