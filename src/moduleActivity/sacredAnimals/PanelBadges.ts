/*
 * Keeps a badge panel in step with the draw: it asks for the current state on opening and again
 * when the next day begins, and hands each answer to show. Once the draw is over, the panel closes
 * without asking.
 */
import type { CmdSacredAnimalDrawTaskInfoRspMsg } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';

/** Base of the ways to badges. They end with the last day of the draw. */
export abstract class PanelBadges extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelBadges';

  init(): void {
    Game.addListener(EventCenterEventType.theNextDay, this, this.renew);
    void this.renew();
  }

  protected abstract show(told: CmdSacredAnimalDrawTaskInfoRspMsg): void;

  private async renew(): Promise<void> {
    if (!Game.ModelMgr.ModelSacredAnimalDraw.checkIsOpen()) return void this.closePanel();
    const told = await Game.AppNetwork.sendQuiet('CmdSacredAnimalDrawTaskInfoReqMsg', {}, this);
    // The panel may have been closed during the request, and show would then write to a view that
    // is gone.
    if (told && !this.isDestroyed()) this.show(told);
  }
}
