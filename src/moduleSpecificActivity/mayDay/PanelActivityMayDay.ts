/*
 * Gives PanelFestival what is particular to May Day, from title and scene to red dot, and collects
 * the pages to show.
 */
import { FW } from '../../framework/FW';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import { PanelFestival } from '../../script/controller/ActivityCommon/PanelFestival';
import type { Pages } from '../../script/controller/ActivityCommon/PanelFestival';
import { RedDotType } from '../../script/controller/redDot/RedDotType';

/** Builders put their spades down: bunting over the site, and carnations for everybody who works. */
export class PanelActivityMayDay extends PanelFestival {
  static override readonly __cname: string = 'PanelActivityMayDay';

  override defaultTitle = FW.G_W('劳动节');
  protected readonly festival = CmdActivityTypeEnum.labor;
  protected override readonly scene = 'ui://activityMayDay/组件_五月早晨';
  protected override readonly greeting = 'jianzaojianzhu';
  protected override readonly badges = RedDotType.RDMayDay;
  /**
   * Vite resolves the pattern at build time and, being eager, loads the matches with this module.
   * A new list in ./tabs is picked up without an entry here, provided it exports tabs.
   */
  protected readonly pages = import.meta.glob<Pages>(['./tabs/*.ts', '!./tabs/*.test.ts'], { eager: true, import: 'tabs' });
}
