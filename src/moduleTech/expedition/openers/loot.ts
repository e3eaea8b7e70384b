/*
 * Gives the expedition controller its openers for gathered loot, the shop and offered packs. All
 * but the pack open at once; that one waits its turn behind other panels.
 */
import { FW } from '../../../framework/FW';
import { opens } from '../../../framework/gsm/opens';
import { PanelShowReward } from '../../../script/controller/tip/rewards/PanelShowReward';
import { watchDeparture } from '../../../script/stay/leaving';
import { PanelExpeditionColl } from '../PanelExpeditionColl';
import { PanelExpeditionCollReward } from '../PanelExpeditionCollReward';
import { PanelExpeditionGift } from '../PanelExpeditionGift';
import type { ShownGift } from '../PanelExpeditionGift';
import { PanelExpeditionShop } from '../PanelExpeditionShop';
import { PanelExpeditionShopBuy } from '../PanelExpeditionShopBuy';

const isOpen = (panelClass: typeof PanelExpeditionGift | typeof PanelShowReward): boolean =>
  !!FW.GamePanelMgr.getGamePanelByClassName(panelClass.__cname);

/** What an expedition brings, and what that is good for. */
export const openers = {
  showPanelExpeditionColl: opens(PanelExpeditionColl),
  showPanelExpeditionCollReward: opens(PanelExpeditionCollReward),
  showPanelExpeditionShop: opens(PanelExpeditionShop),
  showPanelExpeditionShopBuy: opens(PanelExpeditionShopBuy),

  /** Waits until the player has seen an earlier offer and what he has got. */
  async showPanelExpeditionGift(gift: ShownGift): Promise<void> {
    // Taken before the wait, so that a departure during it is noticed.
    const isLeft = watchDeparture();
    // Leaving ends the wait too; otherwise it would go on for as long as one of the two panels
    // stayed open.
    await FW.Task.waitUntil(() => isLeft() || !(isOpen(PanelExpeditionGift) || isOpen(PanelShowReward)));
    // The wait can end for either reason, so this asks again which it was.
    if (!isLeft()) await FW.GamePanelMgr.addGamePanel(PanelExpeditionGift, gift);
  },
};

type Loot = typeof openers;

declare module '../CtrlExpedition' {
  interface CtrlExpedition extends Loot {}
}
