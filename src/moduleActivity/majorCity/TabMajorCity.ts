/*
 * Shows the stronghold page, either counting down to the opening or running, with the player's two
 * weekly reward counts. On init the buttons are wired, updateView is set to follow each change of
 * the CmdMajorCityPlayer record, and countDown picks the state once. The counts come from that
 * cached record and their limits from the RefMajorCityNewConfig table, so nothing is requested
 * here. release undoes the listening.
 */
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { Game } from '../../script/Game';
import { countdown } from '../../script/utils/countdown';
import { serverNow } from '../../script/utils/serverCalendar';
import type { ViewAt } from '../../uikit';

const FUNCTION = 'major_city';

/** How often strongholds have rewarded the player this week, and the way to the map that shows all of them. */
export class TabMajorCity extends TabActivityBase {
  static override readonly __cname: string = 'TabMajorCity';
  override _explainKey = 'yaosaibangzhu';

  private readonly records = GameCacheMgr.instance.getCache('CmdMajorCityPlayer');

  getPoolUrl() {
    return 'ui://activityAMajorCity/组件_活动_要塞争夺' as const;
  }

  private get page(): ViewAt<'ui://activityAMajorCity/组件_活动_要塞争夺'> {
    return this.com;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { page } = this;
    page.tm('组件_通用_建筑_世界').updateByRefId(Game.RefMgr.RefWorldTypeKey.getData(FUNCTION)!.id);
    page.tm('按钮_规则介绍').setClick(null, () => Game.CtrlMgr.CtrlTip.showPanelShowHelpByKey('yaosaibangzhu'));
    page.tm('按钮_前往').setClick(null, showRealm);
    this.records.eventProxy.addListener(EventType.onUpdate, this, this.updateView);
    this.countDown();
  }

  override release(): void {
    // Removes by caller, so it matches the listener that init added with this as its owner.
    this.records.eventProxy.removeCallerListener(this);
  }

  /** Strongholds open some days after their server. */
  private countDown(): void {
    const { ModelFunctionLimit: limits } = Game.ModelMgr;
    const isOpen = limits.isFunctionLimitByKey(FUNCTION, false);
    // An open function, or one without a start date, gives 0 and so shows 进行中 with no countdown.
    const wait = isOpen ? 0 : (limits.getServerStartDateTimeByKey(FUNCTION, 'serverStartDate') ?? 0);
    this.page.tmc('状态').selectedPage = wait > 0 ? '未开启' : '进行中';
    if (wait <= 0) return;
    // Fixed once, so that until names the same moment however often it is asked; with a wait of 3
    // it stays three seconds from now.
    const opening = serverNow() + wait;
    countdown<TabMajorCity>(this, {
      until: () => opening,
      tick: (seconds) => (this.page.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
      end: () => (this.page.tmc('状态').selectedPage = '进行中'),
    });
  }

  updateView(): void {
    // A player with no record yet reads as 0 of the limit.
    const { aidRewardTimes = 0, shareTimes = 0 } = GameCacheMgr.instance.get('CmdMajorCityPlayer') ?? {};
    const { RefMajorCityNewConfig: limits } = Game.RefMgr;
    const { page } = this;
    page.tm('文本_奖励次数').text = FW.G_W('要塞奖励次数：{0}/{1}', shareTimes, limits.setting('shareRewardTimes') ?? 0);
    page.tm('文本_协防次数').text = FW.G_W('协防要塞次数：{0}/{1}', aidRewardTimes, limits.setting('maxAidRewardTimes') ?? 0);
  }
}

/** The page closes on the way. */
async function showRealm(): Promise<void> {
  const world = await Game.CtrlMgr.getCtrlWorld();
  // The radar map opens from the callback given to doGoWorldScene, not straight after the call.
  // Without a world controller nothing happens.
  world?.doGoWorldScene(0, 0, async () => (await Game.CtrlMgr.getCtrlWorldMap())?.showPanelRadarMap());
}
