/*
 * Sets up the festival hub for Christmas: its activity type, title, fireside scene, greeting and
 * badges. `PanelFestival` does the rest with these fields.
 */
import { FW } from '../../framework/FW';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import { PanelFestival } from '../../script/controller/ActivityCommon/PanelFestival';
import type { Pages } from '../../script/controller/ActivityCommon/PanelFestival';
import { RedDotType } from '../../script/controller/redDot/RedDotType';

/** Christmas at the fireside: a gift for each day of the week, and tasks that bring candy canes. */
export class PanelActivityChristMas extends PanelFestival {
  static override readonly __cname: string = 'PanelActivityChristMas';

  override defaultTitle = FW.G_W('圣诞夜');
  protected readonly festival = CmdActivityTypeEnum.christmas;
  protected override readonly scene = 'ui://activityChristmas/组件_炉边';
  protected override readonly greeting = 'shengdanlingsheng';
  protected override readonly badges = RedDotType.RDAactivityChristmasAll;
  /**
   * Collected at build time from the folder beside this file, so a page is added by a file there
   * that exports `tabs`, with no change here. Tests are excluded from the match.
   */
  protected readonly pages = import.meta.glob<Pages>(['./tabs/*.ts', '!./tabs/*.test.ts'], { eager: true, import: 'tabs' });
}
