import { FW } from '../../framework/FW';
import type { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { discounted } from '../../script/ref/discount';
import { RefGame } from '../../script/ref/RefGame';
import type { ShapeAt } from '../../uikit';

type BuyButton = ShapeAt<'ui://box/组件_宝箱_主界面'>['children']['按钮_购买一个'];

/** Where a player buys boxes, and what each costs him in diamonds. */
export interface BoxPrice {
  readonly request: 'CmdShopDiamondBuyReqMsg' | 'CmdShopVipBuyReqMsg';
  /** Of the offer. */
  readonly refId: number;
  readonly each: number;
  /** What others pay for one, and the offer for which they don't: the player's rank is high enough. */
  readonly reduced?: { readonly from: number; readonly vipLevel: number; readonly priceDiscount: number };
}

/** The last offer for players of rank decides, also by asking more than he has. */
export function priceOf(offer: number): BoxPrice | undefined {
  const { RefShopDiamond, RefShopVip } = Game.RefMgr;
  const usual = RefShopDiamond.getData(offer);
  if (!usual) return undefined;
  const special = RefShopVip.getTlRef().findLast(({ data }) => data.goods[0]?.refId === usual.goods[0]?.refId)?.data;
  if (!special || (Game.ModelMgr.ModelPlayer.getCmdPlayer()?.vipLevel ?? 0) < special.vipLevel)
    return { request: 'CmdShopDiamondBuyReqMsg', refId: usual.id, each: usual.priceValue };
  const { id, priceDiscount, priceValue, vipLevel } = special;
  return {
    request: 'CmdShopVipBuyReqMsg',
    refId: id,
    each: discounted(priceValue, priceDiscount),
    reduced: { from: usual.priceValue, vipLevel, priceDiscount },
  };
}

export function showPrice(button: BuyButton, { each, reduced }: BoxPrice, count: number): void {
  button.tmc('折扣').selectedPage = reduced ? '有' : '否';
  button.tm('文本_需要数量').text = each * count;
  if (!reduced) return;
  const { from, priceDiscount, vipLevel } = reduced;
  button.tm('文本_原价').text = from * count;
  button.tm('文本_提示').text = FW.G_W('Vip{0} {1}折', vipLevel, priceDiscount / 10);
}

/** Asks first, unless the player doesn't want to be asked by this panel any more. */
export async function buyBoxes(
  panel: AppGamePanelUsePool,
  { each, refId, request }: BoxPrice,
  number: number,
  bought: () => unknown,
): Promise<void> {
  const price = each * number;
  const { unasked } = (await Game.CtrlMgr.getCtrlBox())!;
  const { CtrlCommon, CtrlTip } = Game.CtrlMgr;
  await CtrlTip.showPanelTip3({
    tip: FW.G_W('是否花费{0}钻石购买{1}个宝箱', price, number),
    isCheck: unasked.has(panel.className),
    async callback(isCheck) {
      if (isCheck) unasked.add(panel.className);
      if (price > 0 && !CtrlCommon.checkPropertyOKByKey(price, RefGame.keyDiamond, true)) return;
      if ((await Game.AppNetwork.send(request, { refId, number })) && !panel.isDestroyed()) await bought();
    },
  });
}
