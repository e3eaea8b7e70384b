/*
 * Fills the view of a bargain pack and starts its purchase. Both the price on the button and the
 * amount in the payment question come from the pay channel that the pack names, so they can't
 * differ.
 */
import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import type { RechargeBargainGift } from '../../script/ref/rows/payment';
import type { ViewAt } from '../../uikit';
import { showContents } from './showContents';

export type PackView = ViewAt<'ui://specialGift/组件_礼包'>;

/** What all views of a pack tell. How often it can be bought, and until when, they tell themselves. */
export function showPack(view: PackView, pack: RechargeBargainGift): void {
  const { desc, discout, extraReward, giftImg, name, rewards } = pack;
  view.tm('icon').url = RefGame.urlOf(giftImg);
  view.tm('文本_名字').text = name;
  view.tm('文本_描述').text = desc;
  showContents(view.tm('list'), rewards);
  // Number() makes NaN of undefined and 0 of '0', and both hide the discount badge.
  view.tmc('折扣').isOn = !!Number(discout);
  view.tm('组件_折扣', '文本_折扣').text = discout ?? '';
  // Only the first extra reward is shown; a missing or empty list gives undefined and selects the
  // page without a gift.
  const [forAllies] = extraReward ?? [];
  view.tmc('联盟礼物').selectedPage = forAllies ? '有' : '无';
  if (forAllies) view.tm('组件_宝箱', '组件_通用_物品').updateByRefId(forAllies.refId, forAllies.number);
  view.tm('按钮_购买').text = priceOf(pack);
}

const productOf = ({ payChannelKey }: RechargeBargainGift) => Game.RefMgr.RefPayChannel.getData(payChannelKey)!;

export const priceOf = (pack: RechargeBargainGift): string => FW.G_W('￥{0}', productOf(pack).rmb);

/** The game shows by itself what the player has got. */
export async function buyPack(pack: RechargeBargainGift): Promise<void> {
  const { key, rmb } = productOf(pack);
  // The order travels as a JSON string that names the pack by its id.
  const offer = JSON.stringify({ fromType: 'rechargeBargain', id: pack.id, contentId: 0 });
  await Game.AppSdk.pay(key, pack.name, FW.G_W('是否花费{0}元购买礼包', rmb), offer);
}
