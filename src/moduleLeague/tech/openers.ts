import { opens } from '../../framework/gsm/opens';
import type { CmdLeagueTechType } from '../../netProto/CmdInterface';
import type { CmdLeagueTechInfo } from '../../netProto/messages';
import { PanelLeagueDetailTech } from './PanelLeagueDetailTech';
import { PanelLeagueTech } from './PanelLeagueTech';

export const openers = {
  showPanelLeagueTech: opens(PanelLeagueTech),
  /** A technology of the league, or the id of one that it hasn't opened yet. */
  showPanelLeagueDetailTech: opens(PanelLeagueDetailTech, (given: CmdLeagueTechInfo | number, kind: CmdLeagueTechType) => ({
    given,
    kind,
  })),
};

type Technology = typeof openers;

declare module '../CtrlLeague' {
  interface CtrlLeague extends Technology {}
}
