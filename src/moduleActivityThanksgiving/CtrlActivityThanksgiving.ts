/*
 * Opens the two panels of Thanksgiving: the hub, and the exchange, which receives the activity id
 * wrapped in an object as its init expects. The instance is a single one reached through only, and
 * merging the class into Built makes it known to code typed by that interface.
 */
import { only } from '../framework/base/only';
import { opens } from '../framework/gsm/opens';
import { opensHub } from '../script/controller/ActivityCommon/showHub';
import { CtrlImpl } from '../script/controller/CtrlImpl';
import { PanelActivityThanksgiving } from './PanelActivityThanksgiving';
import { PanelThanksgivingExchange } from './PanelThanksgivingExchange';

declare module '../script/controller/bundles' {
  interface Built {
    CtrlActivityThanksgiving: CtrlActivityThanksgiving;
  }
}

export class CtrlActivityThanksgiving extends CtrlImpl {
  static override readonly __cname: string = 'CtrlActivityThanksgiving';

  static get instance(): CtrlActivityThanksgiving {
    return only(CtrlActivityThanksgiving);
  }

  readonly showActivityPanel = opensHub(PanelActivityThanksgiving);

  /** Takes corn. */
  readonly showPanelThanksgivingExchange = opens(PanelThanksgivingExchange, (activityId: number) => ({ activityId }));
}
