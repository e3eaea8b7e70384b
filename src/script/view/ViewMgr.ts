import { BaseImpl } from '../../framework/base/BaseImpl';
import { only } from '../../framework/base/only';
import { registerClass } from '../../uikit';
import { ViewPlayerHead } from './ViewPlayerHead';

/** Says which components of the packages have a class of the game. */
export class ViewMgr extends BaseImpl {
  static override readonly __cname: string = 'ViewMgr';

  static get instance(): ViewMgr {
    return only(ViewMgr);
  }

  /** What was built before stays as it is. */
  initViewExtension(): void {
    registerClass('ui://common/组件_通用_玩家头像圆', ViewPlayerHead);
  }
}
