import { FW } from '../../../../framework/FW';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';
import { offeredWays, WAYS } from './ways';

/** Ties the account to a way to sign in. The shell of the app does that, and tells how it went. */
export class PanelPlayerBindAccount extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelPlayerBindAccount';

  getPoolUrl() {
    return 'ui://player/组件_角色_账号绑定' as const;
  }

  init(): void {
    const list = this.com.tm('list');
    const offered = offeredWays();
    for (const way of WAYS) list.tm(`按钮_绑定${way.name}`).visible = offered.includes(way);
    Game.AppSdk.sdk.getBindInfo((...bound) => this.updateView(bound), this);
  }

  private updateView(bound: readonly boolean[]): void {
    if (this.isDestroyed()) return;
    for (const [i, { key, name }] of offeredWays().entries()) {
      const button = this.com.tm('list').tm(`按钮_绑定${name}`);
      const words = name === 'Email' ? FW.G_W('此账号已绑定邮箱') : FW.G_W('此账号已绑定{0}', name);
      button.tmc('变灰').isOn = !!bound[i];
      button.setClick(this, () => {
        if (bound[i]) return Game.showTip(words);
        Game.AppSdk.sdk.bindAccountToNative(key);
        return this.closePanel();
      });
    }
  }
}
