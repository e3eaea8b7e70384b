import { opens } from '../../framework/gsm/opens';
import { PanelLeagueFortMachine } from './PanelLeagueFortMachine';

export const openers = {
  /** The beast that lives in a fort: in the first one, unless it is named. */
  showPanelLeagueFortMachine: opens(PanelLeagueFortMachine),
};

type Beast = typeof openers;

declare module '../CtrlLeague' {
  interface CtrlLeague extends Beast {}
}
