import { only } from '../../framework/base/only';
import { CtrlImpl } from '../../script/controller/CtrlImpl';

/** The pages of the explore gifts do without it; it hears the hooks of all controllers. */
export class CtrlActivityExploreGift extends CtrlImpl {
  static override readonly __cname: string = 'CtrlActivityExploreGift';

  static get instance(): CtrlActivityExploreGift {
    return only(CtrlActivityExploreGift);
  }
}
