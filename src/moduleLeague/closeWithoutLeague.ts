import { FW } from '../framework/FW';
import { PanelLeagueMoveCtiyTips } from './moves/PanelLeagueMoveCtiyTips';

/** All screens of the bundle are called so. */
const SCREEN = /^PanelLeague/i;
/** Players without a league need the first one. The others show any league, and see to it themselves. */
const STAYING = ['PanelLeagueEnter', 'PanelLeagueDeclar', 'PanelLeagueMember'];

/** Nobody reads on what a league does that he has left, or that has sent him away. */
export async function closeWithoutLeague(): Promise<void> {
  const { GamePanelMgr } = FW;
  GamePanelMgr.removeGamePanelAwaitListByClassName(PanelLeagueMoveCtiyTips.__cname);
  // Some may be opening just now
  await GamePanelMgr.taskQueue.queue(null, () => {});
  const panels = GamePanelMgr.getAllRunningGamePanel();
  const leaving = panels.filter(({ className }) => SCREEN.test(className) && !STAYING.includes(className));
  // From the bottom, so that none asks about the league once more because it is on top
  for (const panel of leaving) void panel.closePanel();
}
