import { FW } from '../../../../framework/FW';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';
import { offeredWays, WAYS } from './ways';

/** Goes on with another account. One that is bound to nothing is lost by that. */
export class PanelPlayerSwitchAccount extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelPlayerSwitchAccount';

  getPoolUrl() {
    return 'ui://player/组件_角色_账号切换' as const;
  }

  init(): void {
    const list = this.com.tm('list');
    const offered = offeredWays();
    for (const way of WAYS) list.tm(`按钮_切换${way.name}`).visible = offered.includes(way);
    Game.AppSdk.sdk.getBindInfo((...bound) => this.updateView(bound.includes(true)), this);
  }

  private updateView(isBound: boolean): void {
    if (this.isDestroyed()) return;
    const { sdk } = Game.AppSdk;
    const list = this.com.tm('list');
    for (const { key, name } of offeredWays())
      list.tm(`按钮_切换${name}`).setClick(this, () => this.leave(isBound, () => sdk.switchAccountToNative(key)));
    list.tm('按钮_切换游客').setClick(this, () => this.leave(isBound, () => sdk.sendNewAccount()));
  }

  private leave(isBound: boolean, go: () => unknown): void {
    const leave = (): void => {
      go();
      void this.closePanel();
    };
    if (isBound) leave();
    else
      void Game.CtrlMgr.CtrlTip.showPanelTip({
        tip: FW.G_W('当前帐号数据会被删除,是否确定切换？'),
        isDouble: true,
        rightCallback: leave,
      });
  }
}
