import { FW } from '../../framework/FW';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import { PanelFestival } from '../../script/controller/ActivityCommon/PanelFestival';
import type { Pages } from '../../script/controller/ActivityCommon/PanelFestival';
import { RedDotType } from '../../script/controller/redDot/RedDotType';

/** A day by the sea: shells to swap, baskets in the shade, and melons that grow on the map. */
export class PanelAcitivitySunmer extends PanelFestival {
  static override readonly __cname: string = 'PanelAcitivitySunmer';

  override defaultTitle = FW.G_W('清凉一夏');
  protected readonly festival = CmdActivityTypeEnum.cool_summer;
  protected override readonly scene = 'ui://activitySummer/组件_海边';
  protected override readonly badges = RedDotType.RDSunmer;
  protected readonly pages = import.meta.glob<Pages>(['./tabs/*.ts', '!./tabs/*.test.ts'], { eager: true, import: 'tabs' });
}
