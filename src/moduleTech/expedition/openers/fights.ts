import { FW } from '../../../framework/FW';
import { opens } from '../../../framework/gsm/opens';
import type { CmdExpeditionGiftbag } from '../../../netProto/messages';
import { PanelExpedition } from '../PanelExpedition';
import { PanelExpeditionChapterInfo } from '../PanelExpeditionChapterInfo';
import { PanelExpeditionFight } from '../PanelExpeditionFight';

/** How an expedition gets on. */
export const openers = {
  showPanelExpeditionChapterInfo: opens(PanelExpeditionChapterInfo),
  showPanelExpeditionFight: opens(PanelExpeditionFight),

  /** The main screen tells what a fight has changed, and offers the packs that have come with it. */
  showProgress: (gifts: readonly CmdExpeditionGiftbag[]): void =>
    FW.GamePanelMgr.getGamePanelByClass(PanelExpedition)?.showProgress(gifts),

  /** Plays a fast battle on that screen, and then goes on; at once if there is nothing to play it on. */
  playFastBattle(done: () => unknown): void {
    const panel = FW.GamePanelMgr.getGamePanelByClass(PanelExpedition);
    if (panel) panel.rush(done);
    else done();
  },
};

type Fights = typeof openers;

declare module '../CtrlExpedition' {
  interface CtrlExpedition extends Fights {}
}
