import { FW } from '../../../framework/FW';
import { PanelWorldCapitalInfo } from '../sieges/PanelWorldCapitalInfo';
import { PanelWorldLaunchTownInfo } from '../sieges/PanelWorldLaunchTownInfo';
import type { Tapped } from '../tapped';

export const openers = {
  showPanelWorldCapitalInfo: (tapped: Tapped) => FW.GamePanelMgr.addGamePanel(PanelWorldCapitalInfo, tapped),

  /** Of a town that shoots at the capital. */
  showPanelWorldLaunchTownInfo: (tapped: Tapped) => FW.GamePanelMgr.addGamePanel(PanelWorldLaunchTownInfo, tapped),
};

type Sieges = typeof openers;

declare module '../../world/CtrlWorld' {
  interface CtrlWorld extends Sieges {}
}
