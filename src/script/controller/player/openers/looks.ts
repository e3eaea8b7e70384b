import { FW } from '../../../../framework/FW';
import { opens } from '../../../../framework/gsm/opens';
import { PanelPlayerOrnament } from '../looks/PanelPlayerOrnament';
import { PanelPlayerOrnamentCity } from '../looks/PanelPlayerOrnamentCity';
import { PanelPlayer } from '../PanelPlayer';

/** Who the player is, and how he looks. */
export const openers = {
  showPanelPlayer: opens(PanelPlayer),
  hidePanelPlayer: (): Promise<void> => FW.GamePanelMgr.removeGamePanelByClass(PanelPlayer),
  /** On a page by the name of its class. */
  showPanelPlayerOrnament: opens(PanelPlayerOrnament, (tabName: string) => ({ tabName })),
  showPanelPlayerOrnamentCity: opens(PanelPlayerOrnamentCity),
};

type Looks = typeof openers;

declare module '../CtrlPlayer' {
  interface CtrlPlayer extends Looks {}
}
