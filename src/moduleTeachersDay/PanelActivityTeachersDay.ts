/*
 * Sets up the shared festival hub for Teachers' Day with a title, an activity type, a scene, red
 * dots and the pages.
 */
import { FW } from '../framework/FW';
import { CmdActivityTypeEnum } from '../netProto/CmdInterface';
import { PanelFestival } from '../script/controller/ActivityCommon/PanelFestival';
import type { Pages } from '../script/controller/ActivityCommon/PanelFestival';
import { RedDotType } from '../script/controller/redDot/RedDotType';

/** A week at a school of magic, where an owl watches over the books. */
export class PanelActivityTeachersDay extends PanelFestival {
  static override readonly __cname: string = 'PanelActivityTeachersDay';

  override _title = FW.G_W('奇幻魔法节');
  protected readonly festival = CmdActivityTypeEnum.teachers_day;
  protected override readonly scene = 'ui://activityTeacherDay/组件_魔法书房';
  protected override readonly badges = RedDotType.RDActivityTeachersDay;
  /**
   * Loaded eagerly, so the pages are there at once. A new file in the folder joins by exporting
   * `tabs`, and tests are kept out.
   */
  protected readonly pages = import.meta.glob<Pages>(['./tabs/*.ts', '!./tabs/*.test.ts'], { eager: true, import: 'tabs' });
}
