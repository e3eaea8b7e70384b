/*
 * Shows how close the chosen heroes come to the power that the current place asks for, and lists
 * the place's two sets of rewards. The view is drawn at opening and again through `renewsWithDay`.
 */
import { stage } from '../../engine';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { renewsWithDay } from './renewsWithDay';

/** Heroes who are worth enough together bring better loot. */
export class PanelExpeditionBuff extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelExpeditionBuff';

  getPoolUrl() {
    return 'ui://expedition/组件_远征行动_buff' as const;
  }

  init(): void {
    const { com } = this;
    com.tmc('tip').isOn = false;
    com.tm('按钮_提升').setClick(this, this.raise);
    com.tm('按钮_提示').setClick(this, () => (com.tmc('tip').isOn = true));
    // Any press on the stage hides the tip. The stage outlives the panel, so `release` has to
    // remove this listener with the same arguments.
    stage.on('press', this, this.hideTip);
    this.updateView();
    renewsWithDay(this, this.updateView);
  }

  private updateView(): void {
    const { com } = this;
    const { CtrlCommon } = Game.CtrlMgr;
    const { ModelExpedition } = Game.ModelMgr;
    const { buffReward = [], fightPower = 0, hangingReward = [] } = ModelExpedition.getDataMap() ?? {};
    // Capped at the demand, so the bar cannot overrun: 1200 against 1000 counts as 1000 and lights
    // the buff, while 800 leaves it dark.
    const value = Math.min(fightPower, ModelExpedition.calcValueSelHero(ModelExpedition.getSelHero()));
    com.tmc('buff').isOn = value >= fightPower;
    com.tm('进度条').max = fightPower;
    com.tm('进度条').value = value;
    com.tm('文本_提示').fill({ num: fightPower });
    com.tm('list1').initVirtualList(CtrlCommon, CtrlCommon.renderGoodsItem)(hangingReward);
    com.tm('list2').initVirtualList(CtrlCommon, CtrlCommon.renderGoodsItem)(buffReward);
  }

  override release(): void {
    stage.off('press', this, this.hideTip);
    super.release();
  }

  private hideTip(): void {
    this.com.tmc('tip').isOn = false;
  }

  private async raise(): Promise<void> {
    await this.closePanel();
    await Game.CtrlMgr.CtrlExpedition!.showPanelExpeditionHero();
  }
}
