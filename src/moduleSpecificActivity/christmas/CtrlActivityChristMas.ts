/*
 * Opens the Christmas hub, on a tab by name if one is given.
 */
import { only } from '../../framework/base/only';
import { opensHub } from '../../script/controller/ActivityCommon/showHub';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { PanelActivityChristMas } from './PanelActivityChristMas';

/**
 * Makes the controller known to the type checker under its name, next to those that other modules
 * add to the same interface.
 */
declare module '../../script/controller/bundles' {
  interface Built {
    CtrlActivityChristMas: CtrlActivityChristMas;
  }
}

export class CtrlActivityChristMas extends CtrlImpl {
  static override readonly __cname: string = 'CtrlActivityChristMas';

  static get instance(): CtrlActivityChristMas {
    return only(CtrlActivityChristMas);
  }

  readonly showActivityPanel = opensHub(PanelActivityChristMas);
}
