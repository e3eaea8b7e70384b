import { only } from '../framework/base/only';
import { opens } from '../framework/gsm/opens';
import { opensHub } from '../script/controller/ActivityCommon/showHub';
import { CtrlImpl } from '../script/controller/CtrlImpl';
import { PanelActivityHalloween } from './PanelActivityHalloween';
import { PanelHalloweenLantern } from './PanelHalloweenLantern';
import { PanelHalloweenPumpkinGift } from './PanelHalloweenPumpkinGift';

declare module '../script/controller/bundles' {
  interface Built {
    CtrlActivityHalloween: CtrlActivityHalloween;
  }
}

export class CtrlActivityHalloween extends CtrlImpl {
  static override readonly __cname: string = 'CtrlActivityHalloween';

  static get instance(): CtrlActivityHalloween {
    return only(CtrlActivityHalloween);
  }

  readonly showActivityPanel = opensHub(PanelActivityHalloween);

  /** Pies, with which ghosts are called. */
  readonly showPanelHalloweenPumpkinGift = opens(PanelHalloweenPumpkinGift);

  /** What the player's league has hung up at its fort. */
  readonly showPanelHalloweenLantern = opens(PanelHalloweenLantern);
}
