/*
 * Offers to reconnect. The panel makes no connection itself: its button closes it and sends
 * netWorldReconnect, on which listeners can act.
 */
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';
import { EventCenterEventType } from '../../EventCenter';

/** The world's connection is lost; the player may have it made anew. */
export class PanelNetTip extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelNetTip';

  getPoolUrl() {
    return 'ui://common/组件_网络异常提示' as const;
  }

  init(): void {
    this.com.tmc('状态').selectedPage = '重连';
    this.com.tm('按钮_确定').setClick(this, this.reconnect);
  }

  private async reconnect(): Promise<void> {
    // Awaited, so the event goes out after the closing has finished, and not at all if that fails.
    await this.closePanel();
    Game.dispatchEvent(EventCenterEventType.netWorldReconnect);
  }
}
