import { EngineUtil } from '../../../framework/EngineUtil';
import { FW } from '../../../framework/FW';
import { services } from '../../../framework/sdk/services';
import type { ViewAt } from '../../../uikit';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';
import type { AppSwitch } from '../../ref/rows/platform';

/** Chooses the edition that the shell of the app starts next time. */
export class PanelAppSwitch extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelAppSwitch';

  getPoolUrl() {
    return 'ui://appSwitch/组件_app包切换' as const;
  }

  init(): void {
    const rows = Game.RefMgr.RefAppSwitch.getTlRef().map(({ data }) => data);
    this.com.tm('list').initVirtualList(this, this.renderItem, this.onClickItem)(rows);
  }

  private renderItem(_index: number, item: ViewAt<'ui://appSwitch/组件_app包'>, { name }: AppSwitch): void {
    item.tm('title').text = name;
  }

  private onClickItem(_item: object, _index: number, edition: AppSwitch): void {
    void this.doChange(edition);
  }

  private async doChange({ name, gameUrl }: AppSwitch): Promise<void> {
    if (FW.SdkConfig.isTestQuDao() && !EngineUtil.onNative) {
      Game.showTip(`app变为：${name}`);
      return this.closePanel();
    }
    // Most lie with the operator's other files
    const address = gameUrl.includes('://') ? gameUrl : `${services.delivery}/${gameUrl}`;
    await Game.AppSdk.setItemLocal('gameUrl', address);
    Game.CtrlMgr.CtrlTip.offerRestart();
  }
}
