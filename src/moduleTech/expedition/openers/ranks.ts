import { opens } from '../../../framework/gsm/opens';
import { PanelExpeditionPassInfo } from '../PanelExpeditionPassInfo';
import { PanelExpeditionRank } from '../PanelExpeditionRank';

/** How others do. */
export const openers = {
  showPanelExpeditionRank: opens(PanelExpeditionRank),
  showPanelExpeditionPassInfo: opens(PanelExpeditionPassInfo),
};

type Ranks = typeof openers;

declare module '../CtrlExpedition' {
  interface CtrlExpedition extends Ranks {}
}
