import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';
import type { PanelRadarUILeft } from './PanelRadarUILeft';

/** Milliseconds until all of it has come up. */
const COMES_UP = 1500;

async function visit(mode: Parameters<PanelRadarUILeft['onClickShowType']>[0]): Promise<void> {
  await Game.CtrlMgr.CtrlUI.goToWorld();
  await (await Game.CtrlMgr.getCtrlWorldMap())!.showPanelRadarMap();
  (FW.GamePanelMgr.getGamePanelByClassName('PanelRadarUILeft') as PanelRadarUILeft).onClickShowType(mode);
  await FW.Task.delay(COMES_UP);
}

export const screens: Screens = {
  zones: () => visit(0),
  strongholds: () => visit(1),
};
