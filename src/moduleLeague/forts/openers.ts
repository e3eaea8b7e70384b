import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import { PanelLeagueFortContribute } from './PanelLeagueFortContribute';
import { PanelLeagueFortInfo } from './PanelLeagueFortInfo';
import { PanelLeagueManor } from './PanelLeagueManor';

export const openers = {
  /** All land of the league. */
  showPanelLeagueManor: opens(PanelLeagueManor),
  closePanelLeagueManor: (): Promise<void> => FW.GamePanelMgr.removeGamePanelByClass(PanelLeagueManor),
  /** Members pay for their fort. */
  showPanelLeagueFortContribute: opens(PanelLeagueFortContribute),
  /** One fort, as it stands on the map. */
  showPanelLeagueFortInfo: opens(PanelLeagueFortInfo),
};

type Forts = typeof openers;

declare module '../CtrlLeague' {
  interface CtrlLeague extends Forts {}
}
