import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdActivityCapitalInfoRspMsg } from '../../netProto/messages';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import { countdown } from '../../script/utils/countdown';
import { serverNow } from '../../script/utils/serverCalendar';
import { siegeState } from './siegeState';
import type { SiegeState } from './siegeState';
import { titleOf } from './startTimes';

/** Who sits on the throne, and when it is fought for. */
export class TabCapital extends TabActivityBase {
  static override readonly __cname: string = 'TabCapital';
  override _explainKey = 'huangchengzhengduozhan';

  private told: CmdActivityCapitalInfoRspMsg | undefined;
  private siege: SiegeState | undefined;

  getPoolUrl() {
    return 'ui://activityCapital/组件_活动_皇城争夺战' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { com } = this;
    const { CtrlActivityCapital, CtrlRedDot, CtrlTip } = Game.CtrlMgr;
    com.tm('按钮_排行榜').setClick(this, () => CtrlActivityCapital!.showPanelCapitalRank());
    com.tm('按钮_历任首领').setClick(this, () => CtrlActivityCapital!.showPanelCapitalHistory());
    com.tm('按钮_规则介绍').setClick(this, () => CtrlTip.showPanelShowHelpByKey(this._explainKey));
    com.tm('按钮_开战时间').setClick(this, this.showVote);
    com.tm('按钮_立即前往').setClick(this, this.goTo);
    this.showKing();
    CtrlRedDot.eventProxy.addListener(RedDotType.RDActivityWicketCapital, this, this.onBadge);
  }

  /** Hidden pages ask again when they are entered. */
  private onBadge(): void {
    if (this.isEnter) void this.updateView();
  }

  async updateView(): Promise<void> {
    this.com.tm('按钮_开战时间').tmc('红点').isOn = Game.ModelMgr.ModelActivity.checkOpenTimeCanSel('capital');
    const told = await Game.AppNetwork.sendQuiet('CmdActivityCapitalInfoReqMsg', {}, this);
    if (!told || this.isDestroyed()) return;
    const { com } = this;
    const { ModelActivityOpenTime } = Game.ModelMgr;
    this.told = told;
    ModelActivityOpenTime.checkOpenTimeNew_capital(told);
    const time = titleOf(ModelActivityOpenTime.getOpenTime('capital', false), serverNow());
    this.showKing();
    com.tmc('开战时间').selectedPage = told.vote ? 'yes' : 'no';
    com.tmc('国王').selectedPage = told.voteType ? 'no' : 'yes';
    com.tmc('等待').selectedPage = this.isWaiting ? 'yes' : 'no';
    com.tm('文本_开战时间').fill({ time });
    this.siege = this.isWaiting ? undefined : siegeState(told);
    if (this.siege) com.tmc('进行中').selectedPage = this.siege.running;
    if (!this.siege?.until) com.tm('文本_倒计时').text = '';
    countdown<TabCapital>(this, {
      until: () => this.siege?.until,
      tick: (seconds) => (com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
      ask: () => this.isEnter && this.updateView(),
    });
  }

  /** The next vote hasn't begun yet, so nobody knows the time. */
  private get isWaiting(): boolean {
    return !!this.told && !this.told.vote && this.told.waitVote;
  }

  private showKing(): void {
    const king = this.told?.cmdBasePlayer;
    this.com.tmc('有人').isOn = !!king;
    Game.CtrlMgr.CtrlCommon.loadPlayer(this.com, king);
  }

  private showVote(): void {
    void Game.CtrlMgr.CtrlActivity!.showPanelActivityOpenTime({
      key: 'capital',
      isWaitVote: this.isWaiting,
      ...(this.told && { isVoteIng: this.told.vote }),
    });
  }

  private async goTo(): Promise<void> {
    const capital = Game.RefMgr.RefWorldTypeKey.getData('capital')?.id ?? 0;
    const point = Game.RefMgr.RefWorldTypePointType.getData(capital, false)?.point;
    if (point) (await Game.CtrlMgr.getCtrlWorld())?.doGoWorldScene(...point);
  }
}
