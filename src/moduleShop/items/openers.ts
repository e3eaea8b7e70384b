import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import { Game } from '../../script/Game';
import type { Offer } from '../../script/ref/rows/shop';
import { PanelBuyItem } from './PanelBuyItem';

/** What players pay with their own goods. */
export const openers = {
  /** Asks how many to buy. */
  showPanelBuyItem: opens(PanelBuyItem),

  /** Offers the pack that has enough of some goods, or else the largest one; `onDone` runs once the player has got them. */
  showPanelBuyItemDoBuyByRefId(refId: number, onDone?: () => unknown, needCount?: number): void {
    const offer = Game.ModelMgr.ModelShop.getShopRefDataByRefId(refId, needCount);
    if (offer) openers.showPanelBuyOffer(offer, onDone);
    else Game.showTip(FW.G_W('商城没有此道具'));
  },

  showPanelBuyOffer({ goods, id, priceType, priceValue: price }: Offer, onDone?: () => unknown): void {
    const { number, refId } = goods[0]!;
    const succeed = async (count: number): Promise<void> => {
      const answer = await Game.ModelMgr.ModelShop.sendBuyShopItem(id, count);
      if (!answer) return;
      await Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
      onDone?.();
    };
    void openers.showPanelBuyItem({ refId, price, priceType, number, succeed });
  },
};

type Items = typeof openers;

declare module '../CtrlShop' {
  interface CtrlShop extends Items {}
}
