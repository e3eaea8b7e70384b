import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import { PanelLeagueDeclar } from './PanelLeagueDeclar';
import { PanelLeagueMail } from './PanelLeagueMail';
import { PanelLeaguePower } from './PanelLeaguePower';
import { PanelLeagueSet } from './PanelLeagueSet';

export const openers = {
  showPanelLeagueSet: opens(PanelLeagueSet),
  closePanelLeagueSet: () => FW.GamePanelMgr.removeGamePanelByClass(PanelLeagueSet),
  /** What members of each rank may do. */
  showPanelLeaguePower: opens(PanelLeaguePower),
  /** What a league says to others, the player's own one by default. */
  showPanelLeagueDeclar: opens(PanelLeagueDeclar),
  /** To all members. */
  showPanelLeagueMail: opens(PanelLeagueMail),
};

type Settings = typeof openers;

declare module '../CtrlLeague' {
  interface CtrlLeague extends Settings {}
}
