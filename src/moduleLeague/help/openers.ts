import { opens } from '../../framework/gsm/opens';
import { PanelLeagueHelp } from './PanelLeagueHelp';

export const openers = {
  /** Members who wait for help. */
  showPanelLeagueHelp: opens(PanelLeagueHelp),
};

type Help = typeof openers;

declare module '../CtrlLeague' {
  interface CtrlLeague extends Help {}
}
