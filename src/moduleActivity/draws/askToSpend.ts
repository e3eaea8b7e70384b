import { only } from '../../framework/base/only';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';

/** Purchases about which the player doesn't want to be asked until the client starts anew. */
class Unasked extends Set<string> {}

/** Asks before diamonds are spent, as long as the player wants to be asked about purchases of this kind. */
export function askToSpend(kind: string, price: number, tip: string, goOn: () => unknown): void {
  const unasked = only(Unasked);
  void Game.CtrlMgr.CtrlTip.showPanelTip3({
    tip,
    isCheck: unasked.has(kind),
    isShowResourceBtn: true,
    resourceNum: price,
    resourceIconKey: RefGame.keyDiamond,
    callback(isChecked) {
      if (isChecked) unasked.add(kind);
      return goOn();
    },
  });
}
