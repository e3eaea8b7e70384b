import { opens } from '../../../../framework/gsm/opens';
import * as flights from '../gains/flights';
import * as floating from '../gains/floating';
import { PanelPropertyAni } from '../gains/PanelPropertyAni';

/** What the player sees of what he wins or loses. */
export const openers = {
  ...flights,
  ...floating,

  showPanelPropertyAni: opens(PanelPropertyAni),
};

type Gains = typeof openers;

declare module '../CtrlTip' {
  interface CtrlTip extends Gains {}
}
