import { FW } from '../../framework/FW';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import { PanelFestival } from '../../script/controller/ActivityCommon/PanelFestival';
import type { Pages } from '../../script/controller/ActivityCommon/PanelFestival';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';

/** The old year is driven out with noise: crackers, drums and a beast that fears both. */
export class PanelActivitySpringFestival extends PanelFestival {
  static override readonly __cname: string = 'PanelActivitySpringFestival';

  override defaultTitle = FW.G_W('春节');
  protected readonly festival = CmdActivityTypeEnum.spring_festival;
  protected override readonly scene = 'ui://activitySpringFestival/组件_除夕夜';
  protected override readonly greeting = 'chunjieluogu';
  protected override readonly badges = RedDotType.RDSpringFestivalAll;
  protected readonly pages = import.meta.glob<Pages>(['./tabs/*.ts', '!./tabs/*.test.ts'], { eager: true, import: 'tabs' });

  /** The table with their days tells which pages are there. */
  override async initAsync(): Promise<void> {
    await Game.ModelMgr.ModelActivity.getRefActivityLimitTime();
    await super.initAsync();
  }
}
