/*
 * Ties console words to panels and to the shared switches. Some words flip a state with each use,
 * while fps and nofps set a fixed one.
 */
import { Game } from '../../../../Game';
import { hideStatistics, showStatistics, toggleBuildInfo, toggleLog } from '../switches';
import type { Words } from './words';

export const words: Words = {
  test: () => Game.CtrlMgr.CtrlTip.showPanelTest(),
  viewlog: toggleLog,
  device: () => Game.CtrlMgr.CtrlTip.showPanelBrowser(),
  buildinfo: toggleBuildInfo,
  fps: showStatistics,
  nofps: hideStatistics,
};
