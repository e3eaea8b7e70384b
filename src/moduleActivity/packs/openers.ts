import { opens } from '../../framework/gsm/opens';
import { PanelActivityRecommendLimit } from './PanelActivityRecommendLimit';

export const openers = {
  /** The pack that the server has chosen for the player. */
  showPanelActivityRecommendLimit: opens(PanelActivityRecommendLimit),
};

type Packs = typeof openers;

declare module '../CtrlActivity' {
  interface CtrlActivity extends Packs {}
}
