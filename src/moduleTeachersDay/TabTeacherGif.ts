/*
 * Fits the shared gift tab to this festival by naming a table of packs, a table of settings and a
 * view.
 */
import { TabActivityTypeGift } from '../script/controller/ActivityCommon/TabActivityTypeGift';

/** Sells spell books with fragments of a skin. */
export class TabTeacherGif extends TabActivityTypeGift {
  static override readonly __cname: string = 'TabTeacherGif';

  protected readonly packTable = 'teachersDayRecharge';
  protected readonly settingsTable = 'teachersDayConfig';

  getPoolUrl() {
    return 'ui://activityTeacherDay/组件_教师节_礼包' as const;
  }
}
