/*
 * Declares the opener of the exchange on CtrlActivity, where TabDragonTreasure calls it.
 */
import { opens } from '../../framework/gsm/opens';
import { PanelTreasureExchage } from './PanelTreasureExchage';

export const openers = {
  showPanelTreasureExchage: opens(PanelTreasureExchage),
};

type DragonTreasure = typeof openers;

declare module '../CtrlActivity' {
  interface CtrlActivity extends DragonTreasure {}
}
