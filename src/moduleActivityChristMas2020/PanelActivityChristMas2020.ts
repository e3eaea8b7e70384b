import { FW } from '../framework/FW';
import { CmdActivityTypeEnum } from '../netProto/CmdInterface';
import { PanelFestival } from '../script/controller/ActivityCommon/PanelFestival';
import type { Pages } from '../script/controller/ActivityCommon/PanelFestival';
import { RedDotType } from '../script/controller/redDot/RedDotType';

/** Christmas, when all dress up a tree and wish for something. */
export class PanelActivityChristMas2020 extends PanelFestival {
  static override readonly __cname: string = 'PanelActivityChristMas2020';

  override _title = FW.G_W('圣诞快乐');
  protected readonly festival = CmdActivityTypeEnum.chrismas_2020;
  protected override readonly scene = 'ui://activityChristMas2020/组件_圣诞夜';
  protected override readonly greeting = 'shengdanlingsheng';
  protected override readonly badges = RedDotType.RDActivityChristMas2020;
  protected readonly pages = import.meta.glob<Pages>(['./tabs/*.ts', '!./tabs/*.test.ts'], { eager: true, import: 'tabs' });
}
