import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { FW } from '../../../../framework/FW';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';
import type { AdvertType } from '../../../ref/rows/activities';
import { earnByVideo, VideoAdType } from '../../../sdk/videos';
import { renews } from '../../../utils/renews';

/** How many times longer the next one is off after diamonds that came without a video. */
const WITHOUT_VIDEO = 10;

/** Videos a day. */
const UNLIMITED = -1;

const deviceNow = (): number => Math.floor(Date.now() / 1000);

/** Diamonds for a video, some times a day. */
export class PanelFreediamond extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelFreediamond';

  /** Seconds until a video earns some again. */
  static get leftTime(): number {
    return Math.max(0, Game.CtrlMgr.CtrlUI.nextFreeDiamonds - deviceNow());
  }

  /** Counts down to that. */
  static readonly pause = { until: (): number => Game.CtrlMgr.CtrlUI.nextFreeDiamonds, clock: (): number => Date.now() };

  /** Whether the player may watch more videos today. */
  static get isOffered(): boolean {
    const most = Game.RefMgr.RefAdvertType.getData('reward_diamond')?.times[0]?.[0] ?? 0;
    const watched = GameCacheMgr.instance.get('CmdAdvert')?.useRewardDiamond;
    return watched !== undefined && (most === UNLIMITED || most > watched);
  }

  /** Tells a player who asks too early that he has to wait. */
  static isPausing(): boolean {
    const isPausing = PanelFreediamond.leftTime > 0;
    if (isPausing) Game.showTip(FW.G_W('视频重新加载中，请稍后'));
    return isPausing;
  }

  getPoolUrl() {
    return 'ui://common/组件_免费钻石' as const;
  }

  init(): void {
    const { com, offer } = this;
    const [goods] = offer.reward;
    if (goods) com.tm('组件_钻石奖励').updateByRefId(goods.refId, goods.number);
    com.tm('按钮_确定').setClick(this, this.watch);
    this.showUsed();
    renews(this, this.showUsed);
  }

  private showUsed(): void {
    const used = GameCacheMgr.instance.get('CmdAdvert')?.useRewardDiamond ?? 0;
    this.com.tm('文本_限制').text = `(${used}/${this.offer.times[0]![0]!})`;
  }

  private get offer(): AdvertType {
    return Game.RefMgr.RefAdvertType.getData('reward_diamond')!;
  }

  private async watch(): Promise<void> {
    const { reward, type } = this.offer;
    await earnByVideo(VideoAdType.videoAdType_mfzs, 'CmdAdvertAddTimesReqMsg', { type }, async ({ isWatched }) => {
      const pause = Game.RefMgr.RefGameConfig.setting('diamondAdvertCd') ?? 0;
      Game.CtrlMgr.CtrlUI.nextFreeDiamonds = deviceNow() + pause * (isWatched ? 1 : WITHOUT_VIDEO);
      void Game.CtrlMgr.CtrlTip.showPanelShowReward(reward);
      if (!this.isDestroyed()) await this.closePanel();
    });
  }
}
