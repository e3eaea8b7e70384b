/*
 * Wraps the ranking panels with `opens` and merges the type of the resulting object into
 * `CtrlExpedition`, so that callers find them as typed methods of the controller.
 */
import { opens } from '../../../framework/gsm/opens';
import { PanelExpeditionAttr } from '../PanelExpeditionAttr';
import { PanelExpeditionPassInfo } from '../PanelExpeditionPassInfo';
import { PanelExpeditionRank } from '../PanelExpeditionRank';

/** How others do, and with whom. */
export const openers = {
  showPanelExpeditionRank: opens(PanelExpeditionRank),
  showPanelExpeditionAttr: opens(PanelExpeditionAttr),
  showPanelExpeditionPassInfo: opens(PanelExpeditionPassInfo),
};

type Ranks = typeof openers;

declare module '../CtrlExpedition' {
  interface CtrlExpedition extends Ranks {}
}
