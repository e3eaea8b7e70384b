/*
 * Opens the official account panel and remembers the consent given on the test channel, which so
 * outlasts the panel that sets it.
 */
import { only } from '../../framework/base/only';
import { opens } from '../../framework/gsm/opens';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { PanelActivityGZH } from './PanelActivityGZH';

/**
 * Makes the controller's name known to the type checker on the Built interface.
 */
declare module '../../script/controller/bundles' {
  interface Built {
    CtrlActivityGZH: CtrlActivityGZH;
  }
}

export class CtrlActivityGZH extends CtrlImpl {
  static override readonly __cname: string = 'CtrlActivityGZH';

  static get instance(): CtrlActivityGZH {
    return only(CtrlActivityGZH);
  }

  /** What the host would answer, on the test channel. */
  isTestProfileShared = false;

  readonly showPanelActivityGZH = opens(PanelActivityGZH);
}
