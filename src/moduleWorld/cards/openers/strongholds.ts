import { FW } from '../../../framework/FW';
import { PanelWorldMajorCityInfo } from '../strongholds/PanelWorldMajorCityInfo';
import type { TappedStronghold } from '../strongholds/PanelWorldMajorCityInfo';

export const openers = {
  /** Of a zone's stronghold. */
  showPanelWorldMajorCityInfo: (tapped: TappedStronghold) => FW.GamePanelMgr.addGamePanel(PanelWorldMajorCityInfo, tapped),
};

type Strongholds = typeof openers;

declare module '../../world/CtrlWorld' {
  interface CtrlWorld extends Strongholds {}
}
