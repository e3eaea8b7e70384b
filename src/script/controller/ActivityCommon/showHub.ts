import { FW } from '../../../framework/FW';
import type { PanelClass } from '../../../framework/gsm/GamePanelMgr';
import type { PanelActivityBase } from './PanelActivityBase';

/** Opens a screen of activities, or leads to a page of it. */
export async function showHub(panel: PanelClass<PanelActivityBase>, className?: string): Promise<void> {
  const open = FW.GamePanelMgr.getGamePanelByClass(panel);
  if (open && className) open.swithToTab(className);
  // Something else may lie over it
  if (!open || open !== FW.GamePanelMgr.getRunningGamePanel()) await FW.GamePanelMgr.addGamePanel(panel, className);
}

/** The same for festivals, some of which last for several activities: a page is that of any, or of the one with an id. */
export const opensHub =
  (panel: PanelClass<PanelActivityBase>) =>
  (className?: string, activityId?: number): Promise<void> =>
    showHub(panel, className && activityId ? `${className}_${activityId}` : className);
