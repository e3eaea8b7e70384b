import { opens } from '../../framework/gsm/opens';
import type { CmdLeagueCheckField } from '../../netProto/CmdInterface';
import { PanelLeagueBadge } from './PanelLeagueBadge';
import { PanelLeagueChangeTips } from './PanelLeagueChangeTips';
import { PanelLeagueColor } from './PanelLeagueColor';
import { PanelLeagueDetialChange } from './PanelLeagueDetialChange';
import { PanelLeagueEnter } from './PanelLeagueEnter';

/** Joining and founding a league, and what it is known by. */
export const openers = {
  showPanelEnterLeague: opens(PanelLeagueEnter),
  showPanelLeagueDetailChange: opens(PanelLeagueDetialChange),
  showPanelLeagueBadge: opens(PanelLeagueBadge),
  showPanelLeagueColor: opens(PanelLeagueColor, (selectColor: string) => ({ selectColor })),
  showPanelLeagueChangeTips: opens(PanelLeagueChangeTips, (type: CmdLeagueCheckField, str: string) => ({ type, str })),
};

type Entry = typeof openers;

declare module '../CtrlLeague' {
  interface CtrlLeague extends Entry {}
}
