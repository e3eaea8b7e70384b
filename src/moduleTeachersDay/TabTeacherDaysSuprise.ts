/*
 * Fits the shared tab of surprise discounts to this festival with a table, a view and two
 * requests: one asks for the state, the other opens the box.
 */
import { TabActivityTypeSupriseDiscount } from '../script/controller/ActivityCommon/TabActivityTypeSupriseDiscount';
import { Game } from '../script/Game';

export class TabTeacherDaysSuprise extends TabActivityTypeSupriseDiscount {
  static override readonly __cname: string = 'TabTeacherDaysSuprise';

  /**
   * The tab `TabTeacherGif` names this table too.
   */
  protected readonly packTable = 'teachersDayRecharge';

  getPoolUrl() {
    return 'ui://activityTeacherDay/组件_教师节_惊喜' as const;
  }

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivityTeachersDayPrivilegeInfoReqMsg', { activityId: this.activityId }, this);
  }

  protected openBox() {
    return Game.AppNetwork.send('CmdActivityTeachersDayPrivilegeOpenReqMsg', { activityId: this.activityId }, this);
  }
}
