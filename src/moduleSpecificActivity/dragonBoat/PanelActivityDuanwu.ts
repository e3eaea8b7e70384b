import { FW } from '../../framework/FW';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import { PanelFestival } from '../../script/controller/ActivityCommon/PanelFestival';
import type { Pages } from '../../script/controller/ActivityCommon/PanelFestival';
import { RedDotType } from '../../script/controller/redDot/RedDotType';

/** Boats race around the world, and rice dumplings steam in every kitchen. */
export class PanelActivityDuanwu extends PanelFestival {
  static override readonly __cname: string = 'PanelActivityDuanwu';

  override defaultTitle = FW.G_W('端午节');
  protected readonly festival = CmdActivityTypeEnum.dragon_boat;
  protected override readonly scene = 'ui://activityDuanwu/组件_江边';
  protected override readonly badges = RedDotType.RDDuanwu;
  protected readonly pages = import.meta.glob<Pages>(['./tabs/*.ts', '!./tabs/*.test.ts'], { eager: true, import: 'tabs' });
}
