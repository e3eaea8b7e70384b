import { FW } from '../../framework/FW';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import { rewardsLeft } from '../../script/model/rewardsLeft';
import { growing } from './fields';

/** Melons grow on the map: where to get seeds, and what has become of them. */
export class TabSunmerMelon extends TabActivityBase {
  static override readonly __cname: string = 'TabSunmerMelon';

  override _explainKey = 'zhongguadegua';

  getPoolUrl() {
    return 'ui://activitySummer/组件_夏日活动_种瓜得瓜' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    this.com.tm('按钮_我的西瓜').setClick(this, this.showMelons);
    this.com.tm('按钮_收获种子').setClick(this, this.findSeeds);
    Game.CtrlMgr.CtrlRedDot.eventProxy.addListener(RedDotType.RDSunmer, this, this.showBadge);
    this.showSeeds();
  }

  async updateView(): Promise<void> {
    this.showBadge();
    await Game.AppNetwork.sendQuiet('CmdActivityWatermelonInfoReqMsg', {}, this);
    if (!this.isDestroyed()) this.showSeeds();
  }

  private showBadge(): void {
    this.com.tmc('红点').isOn = Game.ModelMgr.ModelRedDot.getRD(RedDotType.RDSunmerMelon).getNumber() > 0;
  }

  /** What monsters still have for the player today; the server tells it with the activity. */
  private get seedsLeft(): number | undefined {
    return rewardsLeft(this.getActivityCmd());
  }

  private showSeeds(): void {
    const { seedsLeft } = this;
    this.com.tm('文本_种子').visible = seedsLeft !== undefined;
    this.com.tm('文本_种子').fill({ count: seedsLeft ?? 0 });
  }

  private async showMelons(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdActivityWatermelonInfoReqMsg', {}, this);
    const ctrl = answer && (await Game.CtrlMgr.getCtrlActivitySunmer());
    if (!ctrl || this.isDestroyed()) return;
    const fields = growing(answer);
    await (fields.length ? ctrl.showPanelSunmerMelonList(fields) : ctrl.showPanelSunmerSeedTips());
  }

  private async findSeeds(): Promise<void> {
    if (this.seedsLeft === 0) return Game.showTip(FW.G_W('今天野怪身上的种子都归你了，明天再来'));
    if (!Game.ModelMgr.ModelPlayer.checkPlayerHaveInWorld()) return Game.showTip(FW.G_W('请先进入世界'));
    const tell = (): void => Game.showTip(FW.G_W('击杀世界野怪即可获取西瓜种子'));
    (await Game.CtrlMgr.getCtrlWorld())?.doGoWorldScene(0, 0, tell);
  }
}
