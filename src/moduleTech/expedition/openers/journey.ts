/*
 * Gives the expedition controller the functions that open and close its map and hero panels, and
 * the one that sends a new choice of heroes. The type of `openers` is merged into
 * `CtrlExpedition`, so callers use them as methods of the controller.
 */
import { FW } from '../../../framework/FW';
import { opens } from '../../../framework/gsm/opens';
import type { CmdExpeditionHero } from '../../../netProto/messages';
import { Game } from '../../../script/Game';
import { PanelExpedition } from '../PanelExpedition';
import { PanelExpeditionChapter } from '../PanelExpeditionChapter';
import { PanelExpeditionHeroSel } from '../PanelExpeditionHeroSel';
import { PanelExpeditionMap } from '../PanelExpeditionMap';
import { PanelExpeditionMapInfo } from '../PanelExpeditionMapInfo';

/** Where an expedition is, and who goes. */
export const openers = {
  showPanelExpedition: opens(PanelExpedition),
  showPanelExpeditionMap: opens(PanelExpeditionMap),
  showPanelExpeditionMapInfo: opens(PanelExpeditionMapInfo),
  showPanelExpeditionChapter: opens(PanelExpeditionChapter),
  showPanelExpeditionHeroSel: opens(PanelExpeditionHeroSel),

  hidePanelExpeditionMap: (): Promise<void> => FW.GamePanelMgr.removeGamePanelByClass(PanelExpeditionMap),
  hidePanelExpeditionChapter: (): Promise<void> => FW.GamePanelMgr.removeGamePanelByClass(PanelExpeditionChapter),

  /** Sends these heroes, each with his place, instead of those before. */
  async doSendChangeHero(heroes: readonly CmdExpeditionHero[]): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdExpeditionHeroSetReqMsg', { cmdExpeditionHero: [...heroes] });
    // The model takes the list the server sends back, not the one sent to it. Without an answer
    // the earlier choice stays.
    if (answer) Game.ModelMgr.ModelExpedition.setSelHero(answer.tlCmdExpeditionHero);
  },
};

type Journey = typeof openers;

/**
 * Adds types only and no code at run time; the interface merges with the class of the same name.
 */
declare module '../CtrlExpedition' {
  interface CtrlExpedition extends Journey {}
}
