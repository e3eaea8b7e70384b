import { EventType } from '../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { AppGameUI } from '../../base/AppGameUI';
import { sortingOrders } from './hud';

/** Glows at the edges while somebody attacks the player. */
export class UIMainWarning extends AppGameUI {
  static override readonly __cname: string = 'UIMainWarning';

  getComUrl() {
    return 'ui://main/特效_主UI_受击警告' as const;
  }

  init(): void {
    this.container.sortingOrder = sortingOrders.warning;
    this.com.toFullCenterParent(this.container);
    // The server may bring the row with the first attack, and take it away after the last
    GameCacheMgr.instance.getCache('CmdPlayerDefence').eventProxy.addListener(EventType.onChange, this, this.checkPlayerDefence);
    this.checkPlayerDefence();
  }

  private checkPlayerDefence(): void {
    const isAttacked = !!GameCacheMgr.instance.get('CmdPlayerDefence')?.isDefence;
    const glow = this.com.getTransition('glow');
    this.com.tmc('显示').isOn = isAttacked;
    if (!isAttacked) glow.stop();
    else if (!glow.playing) glow.play();
  }
}
