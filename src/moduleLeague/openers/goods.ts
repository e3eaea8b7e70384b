import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import { PanelLeagueFortMachine } from '../beast/PanelLeagueFortMachine';
import { PanelLeagueFortContribute } from '../forts/PanelLeagueFortContribute';
import { PanelLeagueFortInfo } from '../forts/PanelLeagueFortInfo';
import { PanelLeagueManor } from '../forts/PanelLeagueManor';
import { PanelLeagueGift } from '../gifts/PanelLeagueGift';
import { PanelLeagueShop } from '../shop/PanelLeagueShop';
import { PanelLeagueShopBuy } from '../shop/PanelLeagueShopBuy';
import { PanelLeagueDetailTech } from '../tech/PanelLeagueDetailTech';
import { PanelLeagueTech } from '../tech/PanelLeagueTech';

/** What the league has in common, and gives to its members. */
export const openers = {
  showPanelLeagueShop: opens(PanelLeagueShop),
  showPanelLeagueShopBuy: opens(PanelLeagueShopBuy),

  /** All its land. */
  showPanelLeagueManor: opens(PanelLeagueManor),
  closePanelLeagueManor: (): Promise<void> => FW.GamePanelMgr.removeGamePanelByClass(PanelLeagueManor),
  /** Members pay for their fort. */
  showPanelLeagueFortContribute: opens(PanelLeagueFortContribute),
  /** One fort, as it stands on the map. */
  showPanelLeagueFortInfo: opens(PanelLeagueFortInfo),
  /** The beast that lives in a fort: in the first one, unless it is named. */
  showPanelLeagueFortMachine: opens(PanelLeagueFortMachine),

  showPanelLeagueTech: opens(PanelLeagueTech),
  /** A technology of the league, or the id of one that it hasn't opened yet. */
  showPanelLeagueDetailTech: opens(PanelLeagueDetailTech),

  showPanelLeagueGift: opens(PanelLeagueGift),
};

type Goods = typeof openers;

declare module '../CtrlLeague' {
  interface CtrlLeague extends Goods {}
}
