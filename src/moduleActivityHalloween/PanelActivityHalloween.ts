import { FW } from '../framework/FW';
import { CmdActivityTypeEnum } from '../netProto/CmdInterface';
import { PanelFestival } from '../script/controller/ActivityCommon/PanelFestival';
import type { Pages } from '../script/controller/ActivityCommon/PanelFestival';
import { RedDotType } from '../script/controller/redDot/RedDotType';

/** Halloween, when leagues light up their forts. */
export class PanelActivityHalloween extends PanelFestival {
  static override readonly __cname: string = 'PanelActivityHalloween';

  override _title = FW.G_W('欢乐万圣');
  protected readonly festival = CmdActivityTypeEnum.halloween;
  protected override readonly scene = 'ui://activityHalloween/组件_万圣夜';
  protected override readonly greeting = 'wanshengyeyinxiao';
  protected override readonly badges = RedDotType.RDActivityHalloween;
  protected readonly pages = import.meta.glob<Pages>(['./tabs/*.ts', '!./tabs/*.test.ts'], { eager: true, import: 'tabs' });
}
