/*
 * Provides the New Year controller: a single instance reached through only, with one field that
 * opens the hub panel. Merging the class into Built lets code typed by that interface find it
 * under its name.
 */
import { only } from '../framework/base/only';
import { opensHub } from '../script/controller/ActivityCommon/showHub';
import { CtrlImpl } from '../script/controller/CtrlImpl';
import { PanelActivityNewYear } from './PanelActivityNewYear';

declare module '../script/controller/bundles' {
  interface Built {
    CtrlActivityNewYear: CtrlActivityNewYear;
  }
}

export class CtrlActivityNewYear extends CtrlImpl {
  static override readonly __cname: string = 'CtrlActivityNewYear';

  static get instance(): CtrlActivityNewYear {
    return only(CtrlActivityNewYear);
  }

  readonly showActivityPanel = opensHub(PanelActivityNewYear);
}
