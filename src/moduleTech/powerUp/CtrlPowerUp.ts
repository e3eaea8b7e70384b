import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { PanelPowerUp } from './PanelPowerUp';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlPowerUp: CtrlPowerUp;
  }
}

/** Tells the player how he can become stronger. */
export class CtrlPowerUp extends CtrlImpl {
  static override readonly __cname: string = 'CtrlPowerUp';

  static get instance(): CtrlPowerUp {
    return only(CtrlPowerUp);
  }

  showPanel = opens(PanelPowerUp);

  hidePanel = (): Promise<void> => FW.GamePanelMgr.removeGamePanelByClass(PanelPowerUp);
}
