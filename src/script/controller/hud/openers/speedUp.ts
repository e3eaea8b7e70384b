import { FW } from '../../../../framework/FW';
import { opens } from '../../../../framework/gsm/opens';
import { PanelProSpeedUpNew } from '../speedUp/PanelProSpeedUpNew';
import { PanelSpeedUpByDiamondBase } from '../speedUp/PanelSpeedUpByDiamondBase';
import { PanelSpeedUpByItemBase } from '../speedUp/PanelSpeedUpByItemBase';

/** What takes time can end sooner. */
export const openers = {
  /** Shows who is in training, with a soldier chosen or the first one of a building. */
  showPanelProSpeedUp: opens(PanelProSpeedUpNew),

  showPanelSpeedUpByItemBase: opens(PanelSpeedUpByItemBase),
  showPanelSpeedUpByDiamondBase: opens(PanelSpeedUpByDiamondBase),

  hidePanelSpeedUpByItemBase(): void {
    void FW.GamePanelMgr.removeGamePanelByClass(PanelSpeedUpByItemBase);
  },

  hidePanelSpeedUpByDiamondBase(): void {
    void FW.GamePanelMgr.removeGamePanelByClass(PanelSpeedUpByDiamondBase);
  },
};

type SpeedUps = typeof openers;

declare module '../CtrlUI' {
  interface CtrlUI extends SpeedUps {}
}
