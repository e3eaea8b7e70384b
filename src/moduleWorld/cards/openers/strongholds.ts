import { opens } from '../../../framework/gsm/opens';
import { PanelWorldMajorCityInfo } from '../strongholds/PanelWorldMajorCityInfo';

export const openers = {
  /** Of a zone's stronghold. */
  showPanelWorldMajorCityInfo: opens(PanelWorldMajorCityInfo),
};

type Strongholds = typeof openers;

declare module '../../world/CtrlWorld' {
  interface CtrlWorld extends Strongholds {}
}
