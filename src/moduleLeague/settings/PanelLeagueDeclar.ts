import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import type { CmdLeagueInfo } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { isMyLeague } from '../../script/controller/common/rows/players';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import { MemberStep, UPDATEMEMBER_TYPE } from '../members/PanelLeagueMember';

/** Ranks that may change it. */
const OFFICER = 4;

/** What a league says of itself to everybody. Its officers write it, and others can join from here. */
export class PanelLeagueDeclar extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelLeagueDeclar';

  private id = 0n;
  /** It is the player's league. */
  private isOwn = false;
  private league: CmdLeagueInfo | undefined;

  getPoolUrl() {
    return 'ui://league/组件_联盟_对外宣言' as const;
  }

  init(shown?: { readonly id: bigint }): void {
    const { com } = this;
    com.tm('按钮_编辑').setClick(this, this.onEdit);
    com.tm('按钮_取消').setClick(this, this.rest);
    com.tm('按钮_确定').setClick(this, this.onOk);
    com.tm('按钮_成员').setClick(this, this.onMembers);
    com.tm('按钮_申请').setClick(this, this.onApply);
    Game.addListener(EventCenterEventType.noLeague, this, () => this.isOwn && this.closePanel());
    this.start(shown?.id);
  }

  /** It may be opened for another league. */
  override becomeTop(opened: boolean, shown?: { readonly id: bigint }): void {
    if (!opened && shown && shown.id !== this.id) this.start(shown.id);
  }

  private start(id = Game.ModelMgr.ModelLeague.getMyLeagueId() ?? 0n): void {
    this.id = id;
    this.isOwn = isMyLeague(id);
    this.league = undefined;
    this.updateView();
    this.rest();
    void this.request();
  }

  private async request(): Promise<void> {
    const { id: leagueId } = this;
    const answer = await Game.AppNetwork.send('CmdLeagueInfoGetReqMsg', { leagueId }, this);
    if (!answer || leagueId !== this.id) return;
    this.show(answer.cmdLeagueInfo);
    this.rest();
  }

  private show(league: CmdLeagueInfo): void {
    this.league = league;
    this.updateView();
  }

  private updateView(): void {
    const { com, league } = this;
    com.tmc('自己的').isOn = this.isOwn;
    com.tm('icon').url = RefGame.urlOf(league?.icon);
    com.tm('文本_联盟').text = league ? FW.G_W('【{0}】 {1}', league.code, league.name) : '';
    com.tm('文本_盟主').text = league ? FW.G_W('盟主：{0}', league.leaderPlayer.name) : '';
    com.tm('文本_战力').text = league ? FW.G_W('战力：{0}', BigNumberUtil.shotNumber(league.fightPower)) : '';
    com.tm('文本_成员').text = league ? FW.G_W('成员：{0}/{1}', league.memberNum, league.maxMemberNum) : '';
    com.tm('文本_宣言').text = league?.externalAnnoucement ?? '';
  }

  // ---- Writing ----

  private get isOfficer(): boolean {
    const { leagueLevel = 0 } = Game.ModelMgr.ModelLeague.getCmdPlayerLeagueInfo() ?? {};
    return this.isOwn && leagueLevel >= OFFICER;
  }

  /** Nobody writes it any more. */
  private rest(): void {
    this.com.tmc('编辑状态').selectedPage = this.isOfficer && this.league ? '可编辑' : '只读';
  }

  private onEdit(): void {
    if (!this.isOfficer) return Game.showTip(FW.G_W('您的权限等级不够'));
    this.com.tm('文本_输入').text = this.league?.externalAnnoucement ?? '';
    this.com.tmc('编辑状态').selectedPage = '编辑中';
  }

  private async onOk(): Promise<void> {
    const { RefForbidWord } = Game.RefMgr;
    const text = this.com.tm('文本_输入').text.trim();
    if (!this.isOfficer) {
      Game.showTip(FW.G_W('您的权限等级还不够'));
      return this.rest();
    }
    if (!text) return Game.showTip(FW.G_W('请输入'));
    if (text === this.league?.externalAnnoucement) return Game.showTip(FW.G_W('公告内容没有变化'));
    const content = RefForbidWord.forbidWordStr(text);
    if (RefForbidWord.isHaveIllegalName(content)) return Game.showTip(FW.G_W('不能包含违规字!'));
    const answer = await Game.AppNetwork.send('CmdLeagueAnnoucementAlterReqMsg', { isInternal: false, content }, this);
    if (!answer) return;
    Game.ModelMgr.ModelLeague.cmdLeagueInfo = answer.cmdLeagueInfo;
    this.rest();
    this.show(answer.cmdLeagueInfo);
  }

  // ---- For everybody ----

  private onMembers(): void {
    const { id: leagueId } = this;
    const shown = { updateType: UPDATEMEMBER_TYPE.UPDATE_ALLMEMBER, buttonType: MemberStep.talk, leagueId };
    void Game.CtrlMgr.CtrlLeague!.showPanelLeagueMember(shown);
  }

  private async onApply(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdLeagueApplyReqMsg', { id: this.id }, this);
    if (!answer) return;
    if (!answer.cmdLeagueInfo) return Game.showTip(FW.G_W('成功提交申请，请耐心等待确认'));
    Game.AppSdk.sendAdjustEvent('Alliance_Join');
    await FW.GamePanelMgr.removeGamePanelByName('PanelLeagueEnter');
    await Game.CtrlMgr.CtrlLeague!.showPanelLeague();
    const goods = answer.cmdGoodsList?.tlCmdGoods;
    if (goods?.length) await Game.CtrlMgr.CtrlTip.showPanelShowReward(goods);
    await this.closePanel();
  }
}
