/*
 * Configures the Thanksgiving hub; PanelFestival does the work with the title, scene, greeting and
 * badges given here.
 */
import { FW } from '../framework/FW';
import { CmdActivityTypeEnum } from '../netProto/CmdInterface';
import { PanelFestival } from '../script/controller/ActivityCommon/PanelFestival';
import type { Pages } from '../script/controller/ActivityCommon/PanelFestival';
import { RedDotType } from '../script/controller/redDot/RedDotType';

/** The harvest feast: turkeys over the fire, and corn in the field. */
export class PanelActivityThanksgiving extends PanelFestival {
  static override readonly __cname: string = 'PanelActivityThanksgiving';

  override defaultTitle = FW.G_W('感恩有你');
  protected readonly festival = CmdActivityTypeEnum.thanksgiving;
  protected override readonly scene = 'ui://activityThanksgiving/组件_丰收节';
  protected override readonly greeting = 'ganenjieyinxiao';
  protected override readonly badges = RedDotType.RDActivityThanksgiving;
  /**
   * Files are found by folder at build time and loaded at once, so a page list is added by putting
   * a file there, with no import to write here.
   */
  protected readonly pages = import.meta.glob<Pages>(['./tabs/*.ts', '!./tabs/*.test.ts'], { eager: true, import: 'tabs' });
}
