import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { PanelRadarMap } from './PanelRadarMap';
import { PanelRadarUILeft } from './PanelRadarUILeft';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlWorldMap: CtrlWorldMap;
  }
}

/** Opens the radar: a map of the whole world. */
export class CtrlWorldMap extends CtrlImpl {
  static override readonly __cname: string = 'CtrlWorldMap';

  static get instance(): CtrlWorldMap {
    return only(CtrlWorldMap);
  }

  showPanelRadarLeft = opens(PanelRadarUILeft);

  async showPanelRadarMap(): Promise<void> {
    const map = await FW.GamePanelMgr.addGamePanel(PanelRadarMap);
    if (!map || map.isDestroyed()) return;
    const bar = await this.showPanelRadarLeft();
    // It couldn't hear that the map has closed meanwhile
    if (map.isDestroyed()) bar?.closeWin();
  }
}
