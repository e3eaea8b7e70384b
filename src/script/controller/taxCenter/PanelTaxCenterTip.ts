import { AppGamePanel } from '../../base/AppGamePanel';
import { Game } from '../../Game';

export interface Confirmation {
  readonly CallbackCaller?: object;
  readonly Callback: () => unknown;
}

/** Warns a player whose dwellings would pay less than they could. */
export class PanelTaxCenterTip extends AppGamePanel {
  static override readonly __cname: string = 'PanelTaxCenterTip';

  getComUrl() {
    return 'ui://taxCenter/组件_友情提示' as const;
  }

  init(confirmation: Confirmation): void {
    const { com } = this;
    const { ModelPlayer, ModelTaxCenter } = Game.ModelMgr;
    com.tm('按钮_数量确认').tmc('状态').selectedPage = ModelTaxCenter.checkHourceNum() ? '对' : '错';
    com.tm('按钮_等级确认').tmc('状态').selectedPage = ModelTaxCenter.checkHourceLevel() ? '对' : '错';
    com.tm('文本_等级要求').fill({ level: ModelPlayer.getCmdPlayer()?.level ?? 0 });
    com.tm('按钮_通用_勾选').setClick(this, this.toggle);
    com.tm('按钮_确定').setClick(this, this.confirm, [confirmation]);
    com.tm('按钮_取消').setClick(this, this.closePanel);
    this.showChoice();
  }

  private toggle(): void {
    const { ModelTaxCenter } = Game.ModelMgr;
    ModelTaxCenter.isClosePanelTaxCenterTip = !ModelTaxCenter.isClosePanelTaxCenterTip;
    this.showChoice();
  }

  private showChoice(): void {
    const isClosed = Game.ModelMgr.ModelTaxCenter.isClosePanelTaxCenterTip;
    this.com.tm('按钮_通用_勾选').tmc('勾选').isOn = isClosed;
  }

  private confirm({ Callback, CallbackCaller }: Confirmation): void {
    Callback.call(CallbackCaller);
    void this.closePanel();
  }
}
