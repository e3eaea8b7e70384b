import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { Game } from '../../script/Game';
import { countdown } from '../../script/utils/countdown';
import { serverNow } from '../../script/utils/serverCalendar';

/** Tells when envoys with riddles are on the map, and leads there. */
export class TabLanternAnswer extends TabActivityBase {
  static override readonly __cname: string = 'TabLanternAnswer';

  override _explainKey = 'yuanxiaodati';

  /** When an envoy comes or goes next, in seconds; none on the rest of the day. */
  private turn: number | undefined;

  getPoolUrl() {
    return 'ui://activityLantern/组件_元宵活动_元宵答题' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    this.com.tm('按钮_前往').setClick(this, this.goToEnvoy);
  }

  updateView(): void {
    const { com } = this;
    const { ModelLantern } = Game.ModelMgr;
    if (!ModelLantern.getCmdActivity()) return Game.showTip(FW.G_W('活动已结束'));
    const left = ModelLantern.getTimeActivityPlaying();
    this.turn = left ? serverNow() + Math.abs(left) : undefined;
    com.tmc('状态').selectedPage = left > 0 ? '出现' : left < 0 ? '消失' : '结束了';
    com.tm('按钮_前往').tmc('变灰').isOn = left >= 0;
    countdown(this, {
      until: () => this.turn,
      tick: (seconds) => (com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
      end: () => this.updateView(),
    });
  }

  private async goToEnvoy(): Promise<void> {
    if (!Game.ModelMgr.ModelLantern.checkCurTimeActivityPlaying()) return Game.showTip(FW.G_W('答题使节还未出现'));
    const capital = Game.RefMgr.RefWorldTypeKey.getData('capital')?.id ?? 0;
    const point = Game.RefMgr.RefWorldTypePointType.getData(capital, false)?.point;
    const [x, y] = point ?? [];
    if (x === undefined || y === undefined) return;
    const arrived = (): void => Game.showTip(FW.G_W('快在中央皇城附近寻找元宵使节吧'));
    (await Game.CtrlMgr.getCtrlWorld())?.doGoWorldScene(x, y, arrived);
  }
}
