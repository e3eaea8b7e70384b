/*
 * Makes the openers of both shop panels and merges their types into CtrlLeague, so that callers
 * see them as its methods.
 */
import { opens } from '../../framework/gsm/opens';
import { PanelLeagueShop } from './PanelLeagueShop';
import { PanelLeagueShopBuy } from './PanelLeagueShopBuy';

export const openers = {
  showPanelLeagueShop: opens(PanelLeagueShop),
  showPanelLeagueShopBuy: opens(PanelLeagueShopBuy),
};

type Shop = typeof openers;

declare module '../CtrlLeague' {
  interface CtrlLeague extends Shop {}
}
