/*
 * Configures the New Year hub with fixed values for title, festival type, scene, greeting and
 * badges, which the inherited PanelFestival works with.
 */
import { FW } from '../framework/FW';
import { CmdActivityTypeEnum } from '../netProto/CmdInterface';
import { PanelFestival } from '../script/controller/ActivityCommon/PanelFestival';
import type { HubEntry } from '../script/controller/ActivityCommon/hubButtons';
import { RedDotType } from '../script/controller/redDot/RedDotType';

/** New Year, with gifts for those who come and stay. */
export class PanelActivityNewYear extends PanelFestival {
  static override readonly __cname: string = 'PanelActivityNewYear';

  override _title = FW.G_W('新年快乐');
  protected readonly festival = CmdActivityTypeEnum.new_year_2021;
  protected override readonly scene = 'ui://activityNewYear2021/组件_元旦夜';
  protected override readonly greeting = 'yanhua';
  protected override readonly badges = RedDotType.RDActivityNewYear2021;
  /**
   * The glob is resolved when the bundle is built, so a new file in the folder joins by exporting
   * tabs, and its tests stay out.
   */
  protected readonly pages = import.meta.glob<readonly HubEntry[]>(['./tabs/*.ts', '!./tabs/*.test.ts'], {
    eager: true,
    import: 'tabs',
  });
}
