/*
 * Gives the festival its controller: one shared instance, whose single action opens the hub, on a
 * given tab if one is named.
 */
import { only } from '../framework/base/only';
import { opensHub } from '../script/controller/ActivityCommon/showHub';
import { CtrlImpl } from '../script/controller/CtrlImpl';
import { PanelActivityTeachersDay } from './PanelActivityTeachersDay';

/**
 * Declaration merging: this adds a type to another module's interface and leaves nothing at run
 * time.
 */
declare module '../script/controller/bundles' {
  interface Built {
    CtrlActivityTeacherDay: CtrlActivityTeacherDay;
  }
}

export class CtrlActivityTeacherDay extends CtrlImpl {
  static override readonly __cname: string = 'CtrlActivityTeacherDay';

  static get instance(): CtrlActivityTeacherDay {
    return only(CtrlActivityTeacherDay);
  }

  readonly showActivityPanel = opensHub(PanelActivityTeachersDay);
}
