import { GameImpl } from '../utils/GameImpl';

/** Owns the panels and flows of a feature. One of each class, reached through `Game.CtrlMgr`. */
export class CtrlImpl extends GameImpl {
  static override readonly __cname: string = 'CtrlImpl';

  /** `openers`: functions that the files of its themes add to it. */
  constructor(openers: Readonly<Record<string, object | undefined>> = {}) {
    super();
    Object.assign(this, ...Object.values(openers));
  }
}
