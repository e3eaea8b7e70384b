import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { StoreBuilding } from '../../script/ref/rows/town';
import type { UIObject } from '../../uikit';
import { showPortrait } from './portrait';

/** One relic: what it does, and when the player found it or how he can. */
export class PanelBaozangInfo extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelBaozangInfo';

  getPoolUrl() {
    return 'ui://baozang/组件_宝藏_宝藏详情' as const;
  }

  init({ refStoreBuilding: relic }: { readonly refStoreBuilding: StoreBuilding }): void {
    const { com } = this;
    showPortrait(com, relic.id);
    com.tmc('已获得').isOn = Game.ModelMgr.ModelItem.checkHasBaozangItem(relic.id);
    com.tm('文本_时间').text = '';
    com.tm('文本_提示').text = FW.G_W('拥有第{0}个陆军地块可获得宝藏线索', relic.number);
    com.tm('按钮_前往').setClick(this, this.goToPlot);
    void this.showTime(relic);
  }

  /** For the tutorial: what the relic does, or how it is come by. */
  getGuideCom(): UIObject {
    return this.com.tm(this.com.tmc('已获得').isOn ? '文本_属性' : '文本_提示');
  }

  private async showTime({ id }: StoreBuilding): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdStoreInfoReqMsg', {}, this);
    const time = answer?.cmdStore?.tlCmdStoreBuildingRecord.find(({ refId }) => refId === id)?.time;
    if (time) this.com.tm('文本_时间').text = TimeUtil.time2String2Year(time * 1000);
  }

  private async goToPlot(): Promise<void> {
    await FW.GamePanelMgr.removeAllGamePanel();
    void Game.CtrlMgr.CtrlCondition.gotoFunction('openMass');
  }
}
