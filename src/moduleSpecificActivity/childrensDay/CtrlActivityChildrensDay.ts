/*
 * Opens the two panels of the festival: the hub with its tabs, on a tab by name if one is given,
 * and the details of the door to the lost meadow.
 */
import { only } from '../../framework/base/only';
import { opens } from '../../framework/gsm/opens';
import { opensHub } from '../../script/controller/ActivityCommon/showHub';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { PanelActivityChildrensDay } from './PanelActivityChildrensDay';
import { PanelYiluomijingInfo } from './PanelYiluomijingInfo';

/**
 * Adds a key to the shared interface for the type checker; nothing here happens at run time.
 */
declare module '../../script/controller/bundles' {
  interface Built {
    CtrlActivityChildrensDay: CtrlActivityChildrensDay;
  }
}

export class CtrlActivityChildrensDay extends CtrlImpl {
  static override readonly __cname: string = 'CtrlActivityChildrensDay';

  static get instance(): CtrlActivityChildrensDay {
    return only(CtrlActivityChildrensDay);
  }

  readonly showActivityPanel = opensHub(PanelActivityChildrensDay);
  readonly showPanelYiluomijingInfo = opens(PanelYiluomijingInfo);
}
