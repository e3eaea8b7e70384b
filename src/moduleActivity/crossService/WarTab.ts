import type { GamePanel } from '../../framework/gsm/GamePanel';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import { quietly } from '../../script/net/quietly';

/** Base of the pages of the war between servers. Their screen closes as soon as there is none. */
export abstract class WarTab extends AppGameTabUsePool {
  static override readonly __cname: string = 'WarTab';

  init(_entry?: unknown): void {
    Game.addListener(EventCenterEventType.updateMainUIRight, this, this.renew);
  }

  protected abstract updateView(): unknown;

  override enter(): void {
    if (Game.ModelMgr.ModelCrossService.checkIsOpen()) void this.updateView();
    // Not awaited: the screen may still be opening
    else void (this.parent as unknown as GamePanel).closePanel();
  }

  /** Another phase has begun. */
  private renew(): void {
    if (this.isEnter) quietly(() => this.enter());
  }
}
