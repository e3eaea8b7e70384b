/*
 * Lets the player buy boxes for diamonds: first the question, then a look at what he holds, then
 * the request.
 */
import { FW } from '../../framework/FW';
import type { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import type { Purchase } from '../../script/controller/common/prices';
import { askToSpend } from '../../script/controller/tip/askToSpend';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';

/** Asks first, unless the player doesn't want to be asked by this panel any more. */
export function buyBoxes(
  panel: AppGamePanelUsePool,
  { each, refId, request }: Purchase,
  number: number,
  bought: () => unknown,
): void {
  const price = each * number;
  askToSpend(panel.className, FW.G_W('是否花费{0}钻石购买{1}个宝箱', price, number), async () => {
    // A price of 0 needs no diamonds, so the check is skipped.
    if (price > 0 && !Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(price, RefGame.keyDiamond, true)) return;
    // A refused purchase or a panel closed in the meantime ends here, without calling back.
    if ((await Game.AppNetwork.send(request, { refId, number })) && !panel.isDestroyed()) await bought();
  });
}
