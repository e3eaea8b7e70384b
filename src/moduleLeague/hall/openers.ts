import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import { PanelLeague } from './PanelLeague';
import { placeFort } from './placeFort';

export const openers = {
  /** Where members are at home. */
  showPanelLeague: opens(PanelLeague),
  closePanelLeague: (): Promise<void> => FW.GamePanelMgr.removeGamePanelByClass(PanelLeague),

  /** The player's league gets its first fort, if he has its hall before him. */
  async createLeagueFort(): Promise<void> {
    if (FW.GamePanelMgr.getGamePanelByClass(PanelLeague)) await placeFort();
  },
};

type Hall = typeof openers;

declare module '../CtrlLeague' {
  interface CtrlLeague extends Hall {}
}
