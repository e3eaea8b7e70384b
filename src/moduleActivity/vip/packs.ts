/*
 * Holds the steps of buying a VIP pack that both VIP panels share: whether it is sold out, whether
 * the player can pay, the question and the purchase. The panels put them in order themselves, as
 * `buy` checks neither price nor level.
 */
import { FW } from '../../framework/FW';
import type { CmdShopGoods } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { ExclusiveOffer } from '../../script/ref/rows/shop';

/** Without a limit 0 or less. */
export const isSoldOut = ({ id, limitNumber }: ExclusiveOffer, bought: readonly CmdShopGoods[]): boolean =>
  limitNumber > 0 && (bought.find(({ refId }) => refId === id)?.buyTimes ?? 0) >= limitNumber;

export const canPay = ({ pricePreferential, priceType }: ExclusiveOffer): boolean =>
  Game.CtrlMgr.CtrlCommon.checkPropertyOKById(pricePreferential, priceType, true);

/**
 * The purchase belongs in `rightCallback`; the returned promise doesn't tell what the player
 * chose.
 */
export const ask = ({ pricePreferential, vipLevel }: ExclusiveOffer, rightCallback: () => unknown): Promise<void> =>
  Game.CtrlMgr.CtrlTip.showPanelTip({
    tip: FW.G_W('是否花费{0}钻石购买{1}级礼包', pricePreferential, vipLevel),
    isDouble: true,
    rightCallback,
  });

/** Answers what is bought of it by now, for the caller, unless that has failed. */
export async function buy({ id: refId }: ExclusiveOffer, caller: object): Promise<CmdShopGoods | undefined> {
  const answer = await Game.AppNetwork.send('CmdShopVipExclusiveBuyReqMsg', { refId }, caller);
  if (!answer) return undefined;
  // Not awaited, so the caller can update its view while the rewards are on show.
  void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
  return answer.cmdShopGoods;
}

export async function toShop(tab: 'TabVipShop' | 'TabDiamondShop'): Promise<void> {
  await (await Game.CtrlMgr.getCtrlShopl())?.showPanelShop(tab);
}
