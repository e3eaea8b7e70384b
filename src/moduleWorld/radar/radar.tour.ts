import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';
import type { PanelRadarUILeft } from './PanelRadarUILeft';

async function visit(mode: Parameters<PanelRadarUILeft['onClickShowType']>[0]): Promise<void> {
  await Game.CtrlMgr.CtrlUI.goToWorld();
  await (await Game.CtrlMgr.getCtrlWorldMap())!.showPanelRadarMap();
  (FW.GamePanelMgr.getGamePanelByClassName('PanelRadarUILeft') as PanelRadarUILeft).onClickShowType(mode);
  const map = FW.GamePanelMgr.getGamePanelByClassName('PanelRadarMap')!.com!;
  await FW.Task.waitUntil(() => map.getChild('gridLayer')!.alpha === 1 && map.getChild('空白层')!.alpha === 1);
}

export const screens: Screens = {
  zones: () => visit(0),
  strongholds: () => visit(1),
};
