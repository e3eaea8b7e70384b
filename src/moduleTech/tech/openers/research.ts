import { opens } from '../../../framework/gsm/opens';
import { PanelTechCenter } from '../centre/PanelTechCenter';
import { PanelTechCenterLevel } from '../centre/PanelTechCenterLevel';
import { PanelTechLevelUp } from '../centre/PanelTechLevelUp';
import type { Waiting } from '../centre/PanelTechLevelUp';

/** What is developed at once. */
export const openers = {
  /** Points at a technology, or with `isHelp` at the way to help with it. */
  showPanelTech: opens(PanelTechCenter, (gotoTechId?: number, isHelp: boolean = false) => ({ gotoTechId, isHelp })),

  showPanelTechCenterLevel: opens(PanelTechCenterLevel),

  /** `info` is what waits for the research. */
  showPanelTechLevelUp: opens(PanelTechLevelUp, (refId: number, info?: Waiting) => ({ refId, info })),
};

type Research = typeof openers;

declare module '../CtrlTech' {
  interface CtrlTech extends Research {}
}
