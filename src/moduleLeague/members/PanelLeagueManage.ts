import { FW } from '../../framework/FW';
import type { CmdPlayerBaseInfoRspMsg } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { PanelLeagueMember } from './PanelLeagueMember';
import { idsOf, mayOrder, showRanked } from './ranked';
import type { Ordered } from './ranked';
import { talkTo } from './talkTo';

// Rights
const EJECT = 'ejectMemberLevel';
const PROMOTE = 'upgradeMemberLevel';

/** Orders to a member, or to several at once, of whom the first one is shown. */
export class PanelLeagueManage extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelLeagueManage';

  private ordered!: Ordered;
  /** Who he is besides: only whoever may give offices asks for it. */
  private known: CmdPlayerBaseInfoRspMsg | undefined;

  getPoolUrl() {
    return 'ui://league/组件_联盟_管理' as const;
  }

  init(ordered: Ordered): void {
    const { com } = this;
    this.ordered = ordered;
    com.tm('按钮_删除').setClick(this, this.onEject);
    com.tm('按钮_权限').setClick(this, this.onRank);
    com.tm('按钮_私聊').setClick(this, () => talkTo(this, this.player));
    com.tm('按钮_任命官职').setClick(this, this.onAppoint);
    com.tm('按钮_撤销官职').setClick(this, this.onDismiss);
    com.tm('按钮_赠送礼包').setClick(this, this.onGiftBag);
    this.updateView();
    void this.updateOffices();
  }

  override becomeTop(opened: boolean): void {
    if (!opened) void this.updateOffices();
  }

  /** They may have another rank now. */
  update(ordered: Ordered): void {
    if (ordered === this.ordered) return;
    this.ordered = ordered;
    this.updateView();
  }

  private get player() {
    return this.ordered.member.cmdBasePlayer;
  }

  private updateView(): void {
    const { com, ordered } = this;
    const { member, members } = ordered;
    showRanked(com, member);
    com.tm('按钮_删除').greyed = !mayOrder(ordered, EJECT);
    com.tm('按钮_权限').greyed = !mayOrder(ordered, PROMOTE);
    if (members && members.length > 1) com.tm('文本_名字').text = FW.G_W('{0}等{1}人', member.cmdBasePlayer.name, members.length);
  }

  // ---- Orders ----

  private may(right: string): boolean {
    const may = mayOrder(this.ordered, right);
    if (!may) Game.showTip(FW.G_W('您的权限不足!'));
    return may;
  }

  private async onEject(): Promise<void> {
    if (!this.may(EJECT)) return;
    const answer = await Game.AppNetwork.send('CmdLeagueMemberEjectReqMsg', { playerId: idsOf(this.ordered) }, this);
    if (!answer) return;
    if (answer.isSuccess) Game.showTip(FW.G_W('删除成功'));
    if (this.ordered.members) FW.GamePanelMgr.getGamePanelByClass(PanelLeagueMember)?.clearSelected();
    await this.closePanel();
  }

  private onRank(): void {
    const { member, members } = this.ordered;
    if (this.may(PROMOTE)) void Game.CtrlMgr.CtrlLeague!.showPanelLeaguePowerSet(member, members);
  }

  // ---- Offices in the capital ----

  private async updateOffices(): Promise<void> {
    const { ModelCapital } = Game.ModelMgr;
    const [mayAppoint, mayGive] = [ModelCapital.isOfficerCanDo_officer(), ModelCapital.isOfficerCanDo_giftBag()];
    this.com.tmc('官职礼包').isOn = mayAppoint || mayGive;
    this.com.tmc('操作礼包').isOn = mayGive;
    this.com.tmc('操作官职').selectedPage = '无';
    if (!mayAppoint) return;
    const { id: playerId } = this.player;
    this.known = await Game.AppNetwork.sendQuiet('CmdPlayerBaseInfoReqMsg', { playerId }, this);
    if (!this.known) return;
    const isFresh = ModelCapital.getOfficerCdTime(this.known.officerLastTime) > 0;
    this.com.tmc('操作官职').selectedPage = !this.known.officer ? '任命' : isFresh ? '冷却' : '撤销';
  }

  private async onAppoint(): Promise<void> {
    // Coming back to the top, the panel asks who holds an office
    await (await Game.CtrlMgr.getCtrlActivityCapital())?.showPanelCapitalOfficerSet({ id: this.player.id });
  }

  private async onDismiss(): Promise<void> {
    const { cmdBasePlayer, officer } = this.known ?? {};
    if (!cmdBasePlayer || !officer) return;
    const dismissed = (): void => {
      if (!this.isDestroyed()) this.com.tmc('操作官职').selectedPage = '任命';
    };
    await (await Game.CtrlMgr.getCtrlActivityCapital())?.onCapitalOfficerChange(officer, 0n, cmdBasePlayer, dismissed);
  }

  private async onGiftBag(): Promise<void> {
    await (await Game.CtrlMgr.getCtrlActivityCapital())?.showPanelCapitalGiftBagSend(this.player.id);
  }
}
