import { only } from '../framework/base/only';
import { opens } from '../framework/gsm/opens';
import { opensHub } from '../script/controller/ActivityCommon/showHub';
import { CtrlImpl } from '../script/controller/CtrlImpl';
import { PanelActivityChristMas2020 } from './PanelActivityChristMas2020';
import { PanelChristMas2020PraySel } from './PanelChristMas2020PraySel';

declare module '../script/controller/bundles' {
  interface Built {
    CtrlActivityChristMas2020: CtrlActivityChristMas2020;
  }
}

export class CtrlActivityChristMas2020 extends CtrlImpl {
  static override readonly __cname: string = 'CtrlActivityChristMas2020';

  static get instance(): CtrlActivityChristMas2020 {
    return only(CtrlActivityChristMas2020);
  }

  readonly showActivityPanel = opensHub(PanelActivityChristMas2020);
  readonly showPanelChristMas2020PraySel = opens(PanelChristMas2020PraySel);
}
