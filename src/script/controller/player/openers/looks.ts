import { FW } from '../../../../framework/FW';
import { opens } from '../../../../framework/gsm/opens';
import { PanelPlayer } from '../PanelPlayer';

/** Who the player is, and how he looks. */
export const openers = {
  showPanelPlayer: opens(PanelPlayer),
  hidePanelPlayer: (): Promise<void> => FW.GamePanelMgr.removeGamePanelByClass(PanelPlayer),
};

type Looks = typeof openers;

declare module '../CtrlPlayer' {
  interface CtrlPlayer extends Looks {}
}
