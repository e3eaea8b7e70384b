import { Game } from '../../script/Game';
import { discounted } from '../../script/ref/discount';
import type { Goods } from '../../script/ref/rows/goods';
import type { Offer } from '../../script/ref/rows/shop';
import { RefGame } from '../../script/ref/RefGame';

/** An offer of any shop; some are reduced. */
export type Ware = Offer & { readonly priceDiscount?: number; readonly priceDiscountDesc?: string };

export const priceOf = ({ priceDiscount = 0, priceValue }: Ware): number => discounted(priceValue, priceDiscount);

/** What a purchase brings. Gold comes in amounts that suit the player's level. */
export function packOf({ goods, id }: Offer): Goods {
  const [first] = goods;
  if (first!.refId !== Game.RefMgr.RefPlayerPropertyKey.getData(RefGame.keyGold)?.id) return first!;
  const { level = 1 } = Game.ModelMgr.ModelPlayer.getCmdPlayer() ?? {};
  return Game.RefMgr.RefShopDiamondLevel.getData({ id, level }, false)?.goods[0] ?? first!;
}
