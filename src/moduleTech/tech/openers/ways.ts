import { FW } from '../../../framework/FW';
import { opens } from '../../../framework/gsm/opens';
import { Game } from '../../../script/Game';
import { PanelMaterialGet } from '../old/PanelMaterialGet';
import { PanelMaterialGetNew } from '../ways/PanelMaterialGetNew';
import { PanelTechSoldierComGetWay } from '../ways/PanelTechSoldierComGetWay';
import type { Shortfall } from '../ways/shortfall';

/** Where to get what research and soldiers lack. */
export const openers = {
  /** An older form of the next one. */
  async showPanelMaterialGet(lack: Shortfall): Promise<void> {
    void Game.ModelMgr.ModelShop.sendRechargeBargainGiftUnenough(lack.id);
    await FW.GamePanelMgr.addGamePanel(PanelMaterialGet, lack);
  },

  /** As soon as the screen is free. */
  showPanelMaterialGetNew(lack: Shortfall): void {
    void Game.ModelMgr.ModelShop.sendRechargeBargainGiftUnenough(lack.id);
    FW.GamePanelMgr.addGamePanelAwaitList(PanelMaterialGetNew, lack);
  },

  showPanelMaterialGetNewNotAwait: opens(PanelMaterialGetNew),

  showPanelTechSoldierComGetWay: opens(PanelTechSoldierComGetWay),
};

type Ways = typeof openers;

declare module '../CtrlTech' {
  interface CtrlTech extends Ways {}
}
