import { FW } from '../../../framework/FW';
import { opens } from '../../../framework/gsm/opens';
import { Game } from '../../../script/Game';
import { PanelMaterialGetNew } from '../ways/PanelMaterialGetNew';
import type { Shortfall } from '../ways/shortfall';

/** Where to get what research and soldiers lack. */
export const openers = {
  /** As soon as the screen is free. */
  showPanelMaterialGetNew(lack: Shortfall): void {
    void Game.ModelMgr.ModelShop.sendRechargeBargainGiftUnenough(lack.id);
    FW.GamePanelMgr.addGamePanelAwaitList(PanelMaterialGetNew, lack);
  },

  showPanelMaterialGetNewNotAwait: opens(PanelMaterialGetNew),
};

type Ways = typeof openers;

declare module '../CtrlTech' {
  interface CtrlTech extends Ways {}
}
