import { opens } from '../../../../framework/gsm/opens';
import { PanelItemInfo } from '../goods/PanelItemInfo';
import { PanelNotItemInfo } from '../goods/PanelNotItemInfo';

/** What the player sees of something that he has tapped. */
export const openers = {
  showPanelItemInfo: opens(PanelItemInfo, (refId: number, x: number, y: number) => ({ refId, x, y })),

  showPanelNotItemInfo: opens(PanelNotItemInfo),
};

type Notes = typeof openers;

declare module '../CtrlTip' {
  interface CtrlTip extends Notes {}
}
