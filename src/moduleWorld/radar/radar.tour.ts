import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';
import type { PanelRadarUILeft } from './PanelRadarUILeft';

type Mode = Parameters<PanelRadarUILeft['onClickShowType']>[0];

async function visit(mode: Mode): Promise<PanelRadarUILeft> {
  await Game.CtrlMgr.CtrlUI.goToWorld();
  await (await Game.CtrlMgr.getCtrlWorldMap())!.showPanelRadarMap();
  const bar = FW.GamePanelMgr.getGamePanelByClassName('PanelRadarUILeft') as PanelRadarUILeft;
  bar.onClickShowType(mode);
  const map = FW.GamePanelMgr.getGamePanelByClassName('PanelRadarMap')!.com!;
  await FW.Task.waitUntil(() => map.getChild('gridLayer')!.alpha === 1 && map.getChild('空白层')!.alpha === 1);
  return bar;
}

export const screens: Screens = {
  zones: () => visit(0),
  strongholds: () => visit(1),
  /** Without its zones, at its left end. */
  land: async () => {
    const { btnLeft, com } = await visit(0);
    com.tm('隐藏格子').emit('click', undefined as never);
    btnLeft.emit('click', undefined as never);
    await FW.Task.delay(700);
  },
};
