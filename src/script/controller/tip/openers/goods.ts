import { FW } from '../../../../framework/FW';
import { PanelItemInfo } from '../goods/PanelItemInfo';
import { PanelNotItemInfo } from '../goods/PanelNotItemInfo';
import type { TappedThing } from '../goods/PanelNotItemInfo';

/** What the player sees of something that he has tapped. */
export const openers = {
  async showPanelItemInfo(refId: number, x: number, y: number): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelItemInfo, { refId, x, y });
  },

  async showPanelNotItemInfo(thing: TappedThing): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelNotItemInfo, thing);
  },
};

type Notes = typeof openers;

declare module '../CtrlTip' {
  interface CtrlTip extends Notes {}
}
