import { only } from '../../framework/base/only';
import { opens } from '../../framework/gsm/opens';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { PanelLaunchTownPersonReward } from './PanelLaunchTownPersonReward';
import { PanelLaunchTownRank } from './PanelLaunchTownRank';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlActivityLaunchTown: CtrlActivityLaunchTown;
  }
}

/** The weekly war of leagues for the launch towers. */
export class CtrlActivityLaunchTown extends CtrlImpl {
  static override readonly __cname: string = 'CtrlActivityLaunchTown';

  static get instance(): CtrlActivityLaunchTown {
    return only(CtrlActivityLaunchTown);
  }

  readonly showPanelLaunchTownRank = opens(PanelLaunchTownRank);
  /** What the player's own points are worth. */
  readonly showPanelLaunchTownPersonReward = opens(PanelLaunchTownPersonReward);
}
