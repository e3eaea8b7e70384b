import { FW } from '../../framework/FW';
import type { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import type { Purchase } from '../../script/controller/common/prices';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';

/** Asks first, unless the player doesn't want to be asked by this panel any more. */
export async function buyBoxes(
  panel: AppGamePanelUsePool,
  { each, refId, request }: Purchase,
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
