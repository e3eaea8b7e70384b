import { Game } from '../../../script/Game';
import type { Offer } from '../../../script/ref/rows/shop';

/** An item of which research needs more than the player has. */
export interface Shortfall {
  readonly id: number;
  /** When he was told of it. */
  readonly numHas: number;
  readonly numNeed: number;
  readonly techRefId: number;
}

export const offerFor = (item: number): Offer | undefined =>
  Game.RefMgr.RefShopDiamond.getTlRef().find(({ data }) => data.goods[0]?.refId === item)?.data;

/** How often an offer must be bought for so many. */
export const packsFor = ({ goods }: Offer, missing: number): number => Math.ceil(Math.max(1, missing) / goods[0]!.number);

const missingOf = ({ id, numNeed }: Shortfall): number => numNeed - Game.ModelMgr.ModelItem.getItemCountById(id);

/** In diamonds; 0 for what isn't for sale. */
export function priceOf(lack: Shortfall): number {
  const offer = offerFor(lack.id);
  return offer ? packsFor(offer, missingOf(lack)) * offer.priceValue : 0;
}

/** Buys what is missing now. Answers whether that has worked. */
export async function buyShortfall(caller: { destroyed: boolean }, lack: Shortfall): Promise<boolean> {
  const offer = offerFor(lack.id);
  if (!offer) return false;
  const request = { refId: offer.id, number: packsFor(offer, missingOf(lack)) };
  const answer = await Game.AppNetwork.send('CmdShopDiamondBuyReqMsg', request, caller);
  if (answer) void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList?.tlCmdGoods);
  return !!answer;
}
