import { only } from '../../../framework/base/only';
import { Game } from '../../Game';
import { RefGame } from '../../ref/RefGame';
import { Told } from './Told';

/**
 * Asks before diamonds are spent, as long as the player wants to be asked about purchases of this kind. The button to agree has
 * the price, if there is one.
 */
export function askToSpend(kind: string, tip: string, goOn: () => unknown, price?: number): void {
  const told = only(Told);
  void Game.CtrlMgr.CtrlTip.showPanelTip3({
    tip,
    isCheck: told.has(kind),
    ...(price !== undefined && { isShowResourceBtn: true, resourceNum: price, resourceIconKey: RefGame.keyDiamond }),
    callback(isChecked) {
      if (isChecked) told.add(kind);
      return goOn();
    },
  });
}
