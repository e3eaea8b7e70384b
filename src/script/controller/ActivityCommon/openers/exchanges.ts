import { opens } from '../../../../framework/gsm/opens';
import { PanelExchageMore } from '../PanelExchageMore';

export const openers = {
  /** For all lists of exchanges; `showExchange` opens it by itself. */
  showPanelExchageMore: opens(PanelExchageMore),
};

type Exchanges = typeof openers;

declare module '../CtrlActivityCommon' {
  interface CtrlActivityCommon extends Exchanges {}
}
