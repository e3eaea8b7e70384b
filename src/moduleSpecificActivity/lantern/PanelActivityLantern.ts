import { FW } from '../../framework/FW';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type { HubEntry } from '../../script/controller/ActivityCommon/hubButtons';
import { PanelFestival } from '../../script/controller/ActivityCommon/PanelFestival';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { RefGame } from '../../script/ref/RefGame';

/** The lantern festival: riddles on the map, and a walk through a garden. */
export class PanelActivityLantern extends PanelFestival {
  static override readonly __cname: string = 'PanelActivityLantern';

  override defaultTitle = FW.G_W('元宵灯会');
  protected readonly festival = CmdActivityTypeEnum.lantern_festival;
  protected override readonly scene = `${RefGame.resPath}backdrops/festival.webp`;
  protected override readonly greeting = 'yanhua';
  protected override readonly badges = RedDotType.RDActivityLantern;
  protected readonly pages = import.meta.glob<readonly HubEntry[]>(['./tabs/*.ts', '!./tabs/*.test.ts'], {
    eager: true,
    import: 'tabs',
  });
}
