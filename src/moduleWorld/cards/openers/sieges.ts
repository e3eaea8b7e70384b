import { opens } from '../../../framework/gsm/opens';
import { PanelWorldCapitalInfo } from '../sieges/PanelWorldCapitalInfo';
import { PanelWorldLaunchTownInfo } from '../sieges/PanelWorldLaunchTownInfo';

export const openers = {
  showPanelWorldCapitalInfo: opens(PanelWorldCapitalInfo),

  /** Of a town that shoots at the capital. */
  showPanelWorldLaunchTownInfo: opens(PanelWorldLaunchTownInfo),
};

type Sieges = typeof openers;

declare module '../../world/CtrlWorld' {
  interface CtrlWorld extends Sieges {}
}
