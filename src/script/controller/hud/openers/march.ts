import { FW } from '../../../../framework/FW';
import { opens } from '../../../../framework/gsm/opens';
import type { CmdLeagueMassPlayer } from '../../../../netProto/messages';
import { PanelMainInvestigation } from '../march/PanelMainInvestigation';
import { PanelMarchSpeedUp } from '../march/PanelMarchSpeedUp';
import { PanelOpenMarchQueue } from '../march/PanelOpenMarchQueue';

/** Who is on his way. */
export const openers = {
  showPanelMarchSpeedUp: opens(PanelMarchSpeedUp, (marchId: number) => ({ marchId })),

  /** The same for a member of a rally. */
  showPanelMarchSpeedUp1: opens(PanelMarchSpeedUp, (member: CmdLeagueMassPlayer) => ({
    marchId: member.marchId,
    cmdMarch: member,
  })),

  showPanelOpenMarchQueue: opens(PanelOpenMarchQueue),

  /** Scouts are on their way, until it is closed. */
  showPanelMainInvestigation: opens(PanelMainInvestigation),

  closePanelMainInvestigation: (): Promise<void> => FW.GamePanelMgr.removeGamePanelByClass(PanelMainInvestigation),
};

type March = typeof openers;

declare module '../CtrlUI' {
  interface CtrlUI extends March {}
}
