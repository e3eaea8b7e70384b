/*
 * Shows how long the harvester still runs and charges it, either directly or as the reward for a
 * video. The server tells the seconds that are left; `setRest` turns them into a moment of the
 * server's clock, and `show` works out pages, animation and countdown from that moment and the
 * level. Answers to the first question and to both kinds of charge take this same path, so the
 * display follows from `until` alone and needs no other state.
 */
import { FW } from '../../../framework/FW';
import { NetSocket } from '../../../framework/net/NetSocket';
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';
import { earnByVideo, VideoAdType } from '../../sdk/videos';
import { countdown } from '../../utils/countdown';
import { HOUR, serverNow } from '../../utils/serverCalendar';
import { harvester, isHighest } from './harvester';

/** Seconds from one sound of coins to the next. */
const CLINK = 3;

/** How long the harvester still runs, and ways to let it run longer. */
export class PanelGetCoinsAuto extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelGetCoinsAuto';

  /** When it stops, in seconds of the server. Nothing until that is known. */
  private until: number | undefined;
  private ticks = 0;

  getPoolUrl() {
    return 'ui://getCoinsAuto/组件_自动收割_自动收割机' as const;
  }

  init(): void {
    const { com } = this;
    com.tmc('广告').isOn = Game.AppSdk.isOpenAd;
    com.tm('文本_剩余收获时间').text = '';
    com.tm('按钮_升级').setClick(this, this.upgrade);
    com.tm('按钮_确定').setClick(this, this.charge);
    com.tm('按钮_继续充能').setClick(this, this.chargeOn);
    // A payment may have raised the level, on which the hours of a charge, the chance and the
    // pages depend.
    NetSocket.msgEventProxy.addListener('CmdPayResultBroMsg', this, this.show);
    Game.CtrlMgr.CtrlUI.showAddDeskTipsInAndroidWxGame();
    this.show();
  }

  /**
   * Also runs when the panel above it closes, so a new level shows then. The server is asked while
   * `until` is unknown; if an answer fails to come, the next time on top tries again.
   */
  override becomeTop(): void {
    this.showLevel();
    if (this.until === undefined) void this.ask();
  }

  private async ask(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdBaseHarversterInfoReqMsg', { baseHasvesterId: this.id }, this);
    if (answer) this.setRest(answer);
  }

  /**
   * The flight is played without end, so it has to be stopped here.
   */
  override release(): void {
    this.com.tm('组件_吸金币特效').getTransition('t0').stop();
    Game.CtrlMgr.CtrlUI.hideAddDeskTipsInAndroidWxGame();
  }

  /**
   * 0 without a harvester; its level then counts as 1, so that the texts can still be filled.
   */
  private get id(): number {
    return Number(harvester()?.id ?? 0);
  }

  private get level(): number {
    return harvester()?.level ?? 1;
  }

  private setRest({ restSeconds }: { readonly restSeconds: number }): void {
    this.until = serverNow() + restSeconds;
    this.show();
  }

  private show(): void {
    this.showLevel();
    this.showState();
  }

  private showLevel(): void {
    const { com, level } = this;
    const { ModelBaseBuilding } = Game.ModelMgr;
    const next = level + 1;
    const chance = (of: number): string => FW.G_W('{0}%几率领取金币翻倍', ModelBaseBuilding.getZidongshougejiGetGoldRate(of));
    // The page for the highest level also serves where payment isn't offered, because the upgrade
    // button leads to a purchase.
    com.tmc('满级').isOn = !Game.AppSdk.isShowPayBtn() || isHighest();
    com.tm('组件_通用_建筑').updateByRefId(harvester()?.refId ?? 0, level);
    com.tm('文本_级别').fill({ level });
    com.tm('文本_级别2').fill({ level: next });
    com.tm('文本_当前收割时间加成').text = getHoursAddedByLevel(level);
    com.tm('文本_下级收割时间加成').text = getHoursAddedByLevel(next);
    com.tm('文本_级别描述').text = chance(level);
    com.tm('文本_级别描述2').text = chance(next);
    this.showVideos();
  }

  private showVideos(): void {
    const videos = this.com.tm('文本_观看次数');
    const most = Game.RefMgr.RefAdvertType.getData('charge_harvester')?.times[0]?.[0] ?? 0;
    const watched = GameCacheMgr.instance.get('CmdAdvert')?.useChargeHarvester ?? 0;
    // Without a row or a limit for these videos the count is scaled away.
    videos.setScale(most > 0 ? 1 : 0);
    videos.fill({ count: `${watched}/${most}` });
  }

  private showState(): void {
    const { com } = this;
    // While `until` is unknown this is negative, so the harvester shows as standing still.
    const left = (this.until ?? 0) - serverNow();
    const runs = left > 0 ? 'yes' : 'no';
    // Full means at least one whole charge is left. If a charge lasts 4 hours, 14,399 seconds
    // still offer '充能', and 14,400 switch to '继续'.
    const isFull = left > 0 && left >= getHoursAddedByLevel(this.level) * HOUR;
    const flight = com.tm('组件_吸金币特效').getTransition('t0');
    com.tmc('显示倒计时').selectedPage = com.tmc('显示吸金币特效').selectedPage = runs;
    com.tmc('类型').selectedPage = isFull ? '继续' : '充能';
    com.tmc('升级居中').isOn = isFull && !Game.AppSdk.isOpenAd;
    // `show` may run while the flight is playing, so it is stopped first and started again only if
    // time is left.
    flight.stop();
    if (left <= 0) return;
    flight.play(undefined, -1);
    // At the end `show` comes here once more, finds nothing left and returns above, so no further
    // countdown starts.
    countdown(this, { until: () => this.until, tick: this.tick, end: this.show });
  }

  private tick(seconds: number): void {
    // Sounds at ticks 0, 3, 6 and so on, since the counter is compared before it goes up.
    if (this.ticks++ % CLINK === 0) Game.CtrlMgr.CtrlMusic.playSound('shouqujinbi');
    this.com.tm('文本_剩余收获时间').text = TimeUtil.timeSec2HMSStr(seconds);
  }

  private async charge(): Promise<void> {
    Game.CtrlMgr.CtrlMusic.playSound('jinbichongneng');
    const request = { baseHasvesterId: this.id, isWatchAD: false };
    const answer = await Game.AppNetwork.send('CmdBaseHarvesterChargeReqMsg', request, this);
    if (!answer) return;
    Game.showTip(FW.G_W('开启自动获取{0}小时', getHoursAddedByLevel(this.level)));
    this.setRest(answer);
  }

  /**
   * The panel may be closed while the video plays. Then a new one is opened, which asks the server
   * for the time including the reward; otherwise the answer is shown here.
   */
  private async chargeOn(): Promise<void> {
    const request = { baseHasvesterId: this.id, isWatchAD: true };
    await earnByVideo(VideoAdType.videoAdType_mlcz, 'CmdBaseHarvesterChargeReqMsg', request, async ({ answer }) => {
      Game.showTip(FW.G_W('成功续收+4小时'));
      if (this.isDestroyed()) await Game.CtrlMgr.CtrlGetCoinsAuto.showPanelGetCoinsAuto();
      else this.setRest(answer);
    });
  }

  private upgrade(): void {
    if (isHighest()) Game.showTipMaxLevel();
    else void Game.CtrlMgr.CtrlGetCoinsAuto.showPanelGetCoinsAutoTimesRecharge();
  }
}

/** For which a charge lasts. */
const getHoursAddedByLevel = (level: number): number =>
  (Game.RefMgr.RefGameConfig.setting('harvesterUpgradeTimeInc') ?? 0) * Math.max(1, level);
