import { FW } from '../../../framework/FW';
import { PanelWorldPlayerInfo } from '../cities/PanelWorldPlayerInfo';
import type { Tapped } from '../tapped';

export const openers = {
  /** The city of a player. */
  async showPanelWorldPlayerInfo(tapped: Tapped): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelWorldPlayerInfo, tapped);
  },
};

type Cities = typeof openers;

declare module '../../world/CtrlWorld' {
  interface CtrlWorld extends Cities {}
}
