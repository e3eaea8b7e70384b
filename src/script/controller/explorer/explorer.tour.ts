/*
 * Opens the explorer's panels as screens, always with the map in place first, because onMap()
 * waits for goToWorld() before it hands out the controller.
 */
import { Game } from '../../Game';
import type { Screens } from '../../screens';
import type { CtrlExplorer } from './CtrlExplorer';

const [GOLD, BEHEMOTH] = [12, 204];

async function onMap(): Promise<CtrlExplorer> {
  await Game.CtrlMgr.CtrlUI.goToWorld();
  return Game.CtrlMgr.CtrlExplorer;
}

export const screens: Screens = {
  monsters: async () => (await onMap()).showPanelExplorer(),
  fields: async () => (await onMap()).showPanelExplorer(GOLD),
  beasts: async () => (await onMap()).showPanelExplorer(BEHEMOTH),
  coordinates: async () => (await onMap()).showPanelCoordinateExplorer(),
};
