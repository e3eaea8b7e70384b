import { FW } from '../../../framework/FW';
import type { Component } from '../../../uikit';
import { Game } from '../../Game';
import { discounted } from '../../ref/discount';
import { turn, write } from './rows/children';

/** What the player pays in diamonds for one. */
export interface Price {
  readonly each: number;
  /** What others pay, and the offer for which they don't: the player's rank is high enough. */
  readonly reduced?: { readonly from: number; readonly refId: number; readonly vipLevel: number; readonly priceDiscount: number };
}

/** Where a player buys something. */
export interface Purchase extends Price {
  readonly request: 'CmdShopDiamondBuyReqMsg' | 'CmdShopVipBuyReqMsg';
  /** Of the offer. */
  readonly refId: number;
}

/** The last offer for players of rank decides, also by asking more than he has. */
export function reduce(from: number, goods: number | undefined): Price {
  const special = Game.RefMgr.RefShopVip.getTlRef().findLast(({ data }) => data.goods[0]?.refId === goods)?.data;
  if (!special || (Game.ModelMgr.ModelPlayer.getCmdPlayer()?.vipLevel ?? 0) < special.vipLevel) return { each: from };
  const { id: refId, priceDiscount, priceValue, vipLevel } = special;
  return { each: discounted(priceValue, priceDiscount), reduced: { from, refId, vipLevel, priceDiscount } };
}

/** Purchases of the day in the VIP shop, by its offers. */
export type VipPurchases = Map<number, number>;

export async function vipPurchases(): Promise<VipPurchases | undefined> {
  const answer = await Game.AppNetwork.sendQuiet('CmdShopVipInfoReqMsg', {});
  return answer && new Map(answer.tlCmdShopGoods.map(({ buyTimes, refId }) => [refId, buyTimes]));
}

/** Some offers for players of rank are there a few times a day. While purchases aren't known, these don't count. */
export function isLeft(id: number, today: VipPurchases | undefined, count = 1): boolean {
  const { limitNumber = 0 } = Game.RefMgr.RefShopVip.getData(id) ?? {};
  return !(limitNumber > 0) || (!!today && (today.get(id) ?? 0) + count <= limitNumber);
}

/** By the usual offer, unless the player can have as many by the reduced one. */
export function priceOf(offer: number, today?: VipPurchases, count = 1): Purchase | undefined {
  const usual = Game.RefMgr.RefShopDiamond.getData(offer);
  if (!usual) return undefined;
  const price = reduce(usual.priceValue, usual.goods[0]?.refId);
  return price.reduced && isLeft(price.reduced.refId, today, count)
    ? { request: 'CmdShopVipBuyReqMsg', refId: price.reduced.refId, ...price }
    : { request: 'CmdShopDiamondBuyReqMsg', refId: usual.id, each: usual.priceValue };
}

/** For buttons of the block `offerButton`. */
export function showPrice(button: Component, { each, reduced }: Price, count = 1): void {
  turn(button, '折扣', reduced ? '有' : '否');
  write(button, '文本_需要数量', each * count);
  if (!reduced) return;
  const { from, priceDiscount, vipLevel } = reduced;
  write(button, '文本_原价', from * count);
  write(button, '文本_提示', FW.G_W('Vip{0} {1}折', vipLevel, priceDiscount / 10, 100 - priceDiscount));
}
