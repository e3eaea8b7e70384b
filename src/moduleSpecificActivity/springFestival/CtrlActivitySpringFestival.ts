import { only } from '../../framework/base/only';
import { opens } from '../../framework/gsm/opens';
import { opensHub } from '../../script/controller/ActivityCommon/showHub';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { PanelActivitySpringFestival } from './PanelActivitySpringFestival';
import { PanelSpringFestivalBuyPoint } from './PanelSpringFestivalBuyPoint';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlActivitySpringFestival: CtrlActivitySpringFestival;
  }
}

export class CtrlActivitySpringFestival extends CtrlImpl {
  static override readonly __cname: string = 'CtrlActivitySpringFestival';

  static get instance(): CtrlActivitySpringFestival {
    return only(CtrlActivitySpringFestival);
  }

  readonly showActivityPanel = opensHub(PanelActivitySpringFestival);
  readonly showAPanelSpringFestivalBuyPoint = opens(
    PanelSpringFestivalBuyPoint,
    (activityId: number, level: number, maxCount: number) => ({ activityId, level, maxCount }),
  );
}
