/*
 * Sets up the festival hub for Children's Day with its title, scene, badges and activity type, and
 * leaves the behaviour to `PanelFestival`.
 */
import { FW } from '../../framework/FW';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import { PanelFestival } from '../../script/controller/ActivityCommon/PanelFestival';
import type { Pages } from '../../script/controller/ActivityCommon/PanelFestival';
import { RedDotType } from '../../script/controller/redDot/RedDotType';

/** A day off for everybody who can fly a kite: balloons, toys, and tasks that are none. */
export class PanelActivityChildrensDay extends PanelFestival {
  static override readonly __cname: string = 'PanelActivityChildrensDay';

  override defaultTitle = FW.G_W('儿童节');
  protected readonly festival = CmdActivityTypeEnum.children_day;
  protected override readonly scene = 'ui://activityChildrensDay/组件_风筝草地';
  protected override readonly greeting = 'zhuzigundong';
  protected override readonly badges = RedDotType.RDChildrenDayAll;
  /**
   * Vite resolves the pattern at build time, so it must stay a literal. A new file in the folder
   * joins by exporting `tabs`; tests are left out so that they don't load with the game.
   */
  protected readonly pages = import.meta.glob<Pages>(['./tabs/*.ts', '!./tabs/*.test.ts'], { eager: true, import: 'tabs' });
}
