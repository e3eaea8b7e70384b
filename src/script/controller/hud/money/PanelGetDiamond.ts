import { TimeUtil } from '../../../../framework/utils/TimeUtil';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';
import { countdown } from '../../../utils/countdown';
import { PanelFreediamond } from './PanelFreediamond';

/** Offers diamonds to a player who is short of them: some for a video, and more in the shop where that sells any. */
export class PanelGetDiamond extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelGetDiamond';

  getPoolUrl() {
    const isSold = Game.AppSdk.isShowPayBtn();
    const url = isSold ? ('ui://main/组件_主UI_钻石不足' as const) : ('ui://main/组件_主UI_钻石不足2' as const);
    // The other one has a button more
    return url as 'ui://main/组件_主UI_钻石不足2';
  }

  init(): void {
    const { com } = this;
    const isOffered = Game.AppSdk.isOpenAd && PanelFreediamond.isOffered;
    com.tmc('广告').isOn = isOffered;
    com.tmc('倒计时').selectedPage = '否';
    if (isOffered) countdown(this, { ...PanelFreediamond.pause, tick: this.showPause });
    com.tm('按钮_免费钻石').setClick(this, this.watch);
    com.tmone('按钮_获取更多')?.setClick(this, this.shop);
  }

  private showPause(seconds: number): void {
    this.com.tmc('倒计时').isOn = !!seconds;
    this.com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds);
  }

  private async watch(): Promise<void> {
    if (PanelFreediamond.isPausing()) return;
    await this.closePanel();
    await Game.CtrlMgr.CtrlUI.showPanelFreediamond();
  }

  private async shop(): Promise<void> {
    await this.closePanel();
    await (await Game.CtrlMgr.getCtrlShopl())?.showPanelShop('TabDiamondShop');
  }
}
