import { clock } from '../../../../engine';
import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';

/** Milliseconds between two looks at whether the player is free. */
const LOOK = 1000;

/** Has each come up by itself when the screen is free. */
export async function queueGifts(gifts: readonly number[]): Promise<void> {
  const shop = gifts.length ? await Game.CtrlMgr.getCtrlShopl() : undefined;
  for (const id of gifts) shop?.showPanelPushSpecialGiftAwait(id, true);
}

/** Presents packs that the server offers the player just now, each once a day. */
export class PushedGifts {
  private readonly presented = new Set<number>();

  constructor(private readonly isSeen: () => boolean) {}

  present(): void {
    clock.clear(this, this.present);
    const gifts = Game.ModelMgr.ModelShop.checkPushSpecialGift().filter((id) => !this.presented.has(id));
    if (!gifts.length || !Game.AppSdk.isShowPayBtn()) return;
    if (this.isBusy()) return clock.loop(LOOK, this, this.present);
    for (const id of gifts) this.presented.add(id);
    void queueGifts(gifts);
  }

  forget(): void {
    this.presented.clear();
  }

  destroy(): void {
    clock.clearAll(this);
  }

  private isBusy(): boolean {
    return (
      !this.isSeen() ||
      !FW.GamePanelMgr.isNoPanelNew() ||
      Game.CtrlMgr.CtrlGuide.isGuideRunning ||
      Game.CtrlMgr.CtrlScene.onBattle
    );
  }
}
