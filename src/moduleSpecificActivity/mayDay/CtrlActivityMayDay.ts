/*
 * Opens the May Day hub: showActivityPanel is made by opensHub for the festival's panel, and the
 * controller is reached through a shared instance.
 */
import { only } from '../../framework/base/only';
import { opensHub } from '../../script/controller/ActivityCommon/showHub';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { PanelActivityMayDay } from './PanelActivityMayDay';

/**
 * Merges the controller into the Built interface, so its name is known to the type checker.
 */
declare module '../../script/controller/bundles' {
  interface Built {
    CtrlActivityMayDay: CtrlActivityMayDay;
  }
}

export class CtrlActivityMayDay extends CtrlImpl {
  static override readonly __cname: string = 'CtrlActivityMayDay';

  static get instance(): CtrlActivityMayDay {
    return only(CtrlActivityMayDay);
  }

  readonly showActivityPanel = opensHub(PanelActivityMayDay);
}
