/*
 * Rewards the player for sharing the game and for guests who come. Each answer of the server,
 * whether to a question, a share or a claim, goes through `show`, which stores the state, works
 * out when the next call counts and redraws the page. The getters derive from that state what can
 * be claimed, and both the view and the taps rely on them. A countdown redraws the state when the
 * waiting time is over.
 */
import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdActivityShare } from '../../netProto/messages';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { showRewards } from '../../script/controller/common/rows/goods';
import { veiled } from '../../script/controller/loading/veiled';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import { ShareType } from '../../script/sdk/sharing';
import { countdown } from '../../script/utils/countdown';
import { serverNow } from '../../script/utils/serverCalendar';
import type { ViewAt } from '../../uikit';

/** Milliseconds that players spend with their host's window for sharing. */
const SHARING = 2000;

/** Of `type` in a claim. */
const [SHARED, INVITED] = [1, 2];

/** The player calls others into the game, and is rewarded for calls and for those who come. */
export class TabActivityConvene extends TabActivityBase {
  static override readonly __cname: string = 'TabActivityConvene';

  /**
   * Undefined until the first answer; the getters then find nothing to claim.
   */
  private own: CmdActivityShare | undefined;
  /** When the next call brings a reward, in seconds; none today any more if it is infinite. */
  private next = 0;

  getPoolUrl() {
    return 'ui://activityConvene/组件_活动_勇者征集令' as const;
  }

  private get page(): ViewAt<'ui://activityConvene/组件_活动_勇者征集令'> {
    return this.com;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { page } = this;
    const { RefShareConfig } = Game.RefMgr;
    page.tm('按钮_邀请').setClick(this, this.share);
    page.tm('按钮_领取1').setClick(this, this.claimForShare);
    page.tm('按钮_领取2').setClick(this, this.claimForGuest);
    for (const [box, list, setting] of [
      ['组件_宝箱1', '奖励1', 'shareReward'],
      ['组件_宝箱2', '奖励2', 'shareInviteReward'],
    ] as const) {
      // One list serves both the row of rewards and the preview behind the chest. A missing
      // setting gives an empty one.
      const goods = RefShareConfig.setting(setting) ?? [];
      showRewards(page, list, goods);
      page.tm(box).setClick(null, () => Game.CtrlMgr.CtrlTip.showPanelGoodsReward(goods, FW.G_W('奖励预览')));
    }
  }

  async updateView(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdActivityShareInfoReqMsg', {}, this);
    if (answer) this.show(answer.cmdActivityShare);
  }

  private show(own: CmdActivityShare): void {
    const wait = Game.ModelMgr.ModelActivity.getConveneCD(own);
    // The red dot lives outside this page, so it is updated even if the page has gone in the
    // meantime.
    Game.ModelMgr.ModelRedDot.getRD(RedDotType.RDActivityConveneTimes).checkNumber(wait);
    if (this.isDestroyed()) return;
    this.own = own;
    // A negative wait means no more rewards today. Otherwise the remaining seconds become a point
    // in time: 90 at 1000 gives 1090, and 0 gives the present, which no longer counts as cooling
    // down.
    this.next = wait < 0 ? Infinity : serverNow() + wait;
    const { page } = this;
    page.tm('文本_人数').fill({ num: own.inviteNumber });
    page.tm('文本_数量').fill({ num: this.guests });
    page.tm('组件_宝箱1').tmc('可领取').isOn = this.isShareRewarded;
    page.tm('组件_宝箱2').tmc('可领取').isOn = this.guests > 0;
    this.showState();
    countdown<TabActivityConvene>(this, {
      // Without a next time there is nothing to count down to.
      until: () => (this.next === Infinity ? undefined : this.next),
      tick: (seconds) => page.tm('文本_冷却').fill({ time: TimeUtil.time2StringUnitMax(seconds) }),
      end: this.showState,
    });
  }

  private showState(): void {
    const { page } = this;
    // Infinity has to be tested first, because it is later than now and would pass for cooling
    // down.
    page.tmc('状态').selectedPage = this.next === Infinity ? '没有' : this.isCoolingDown ? '冷却中' : '其他';
    page.tmc('红点').isOn = Game.ModelMgr.ModelRedDot.getRD(RedDotType.RDActivityConveneTimes).getIsActive();
    page.tmc('召集可领取').isOn = !this.isCoolingDown && this.isShareRewarded;
    page.tmc('勇者可领取').isOn = this.guests > 0;
  }

  private get isCoolingDown(): boolean {
    return this.next > serverNow();
  }

  private get isShareRewarded(): boolean {
    const { shareRewardTimes = 0, shareTimes = 0 } = this.own ?? {};
    // Shares beyond the limit earn nothing: with 5 shares, a limit of 3 and 3 rewards taken, 3 < 3
    // is false. Without a state or a limit nothing can be claimed.
    return shareRewardTimes < Math.min(shareTimes, Game.RefMgr.RefShareConfig.setting('shareRewardLimit') ?? 0);
  }

  /** Who have come, and for whom the player hasn't been rewarded. */
  private get guests(): number {
    // If 4 have come and 3 are rewarded, 1 can still be claimed.
    return (this.own?.inviteNumber ?? 0) - (this.own?.inviteRewardNumber ?? 0);
  }

  private async share(): Promise<void> {
    const isShared = await veiled('share', async () => {
      const hasBegun = Game.AppSdk.shareAppMessage(ShareType.convene);
      // The call only tells that sharing has begun, so the time given to the window stands in for
      // its result.
      if (hasBegun) await FW.Task.delay(SHARING);
      // Testers have nobody to share with
      return hasBegun || FW.SdkConfig.isTestQuDao();
    });
    // The page may have gone during the delay; then the share isn't reported to the server.
    if (!isShared || this.isDestroyed()) return;
    // The order matters here as well: an infinite time also counts as cooling down and would get
    // the wrong tip.
    if (this.next === Infinity) return Game.showTip(FW.G_W('召集奖励已达到上限'));
    if (this.isCoolingDown) return Game.showTip(FW.G_W('召集奖励冷却中'));
    // An unclaimed reward has to be taken first, so no further share is reported until then.
    if (this.isShareRewarded) return Game.showTip(FW.G_W('请先领取召集奖励'));
    const answer = await Game.AppNetwork.send('CmdActivityShareSuccessReqMsg', {}, this);
    if (!answer) return;
    Game.showTip(FW.G_W('分享成功，可以领取召集奖励'));
    this.show(answer.cmdActivityShare);
  }

  private claimForShare(): unknown {
    if (this.isShareRewarded) return this.claim(SHARED);
    // Asking the player to come back later makes sense only if another reward is due, hence the
    // check against Infinity.
    const isLater = this.isCoolingDown && this.next < Infinity;
    return Game.showTip(isLater ? FW.G_W('召集奖励冷却中，请稍后重新邀请再领取') : FW.G_W('当前无可领奖励，请继续邀请勇者'));
  }

  private claimForGuest(): unknown {
    // Checked before the claim, so a tap without open guests costs no request.
    if (this.guests > 0) return this.claim(INVITED);
    return Game.showTip(FW.G_W('当前无可领奖励，请继续邀请新用户进入游戏哦'));
  }

  /**
   * Serves both kinds of reward. The answer brings the whole state, so `show` updates counts,
   * chests and waiting time without a further question.
   */
  private async claim(type: number): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdActivityShareRewardTakeReqMsg', { type }, this);
    if (!answer) return;
    // The goods may be absent from the answer, which `?.` allows for.
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList?.tlCmdGoods);
    this.show(answer.cmdActivityShare);
  }
}
