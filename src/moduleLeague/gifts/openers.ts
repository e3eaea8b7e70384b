import { opens } from '../../framework/gsm/opens';
import { PanelLeagueGift } from './PanelLeagueGift';

export const openers = {
  showPanelLeagueGift: opens(PanelLeagueGift),
};

type Gifts = typeof openers;

declare module '../CtrlLeague' {
  interface CtrlLeague extends Gifts {}
}
