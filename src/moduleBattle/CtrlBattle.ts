import { only } from '../framework/base/only';
import { CtrlImpl } from '../script/controller/CtrlImpl';

declare module '../script/controller/bundles' {
  interface Built {
    CtrlBattle: CtrlBattle;
  }
}

/** Shows battles, and prepares those that the player fights. */
export class CtrlBattle extends CtrlImpl {
  static override readonly __cname: string = 'CtrlBattle';

  static get instance(): CtrlBattle {
    return only(CtrlBattle);
  }

  /** Tells testers more about rounds and armies. */
  showTestInfo = false;
}
