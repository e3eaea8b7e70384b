import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';

/** Asks whether the player really wants to leave his stronghold, for which he gets nothing then. */
export const askToGiveUp = (caller: object, giveUp: () => unknown): void =>
  void Game.CtrlMgr.CtrlTip.showPanelTip({
    tip: FW.G_W('放弃要塞后无法获得奖励，并且消耗一次奖励次数，确定放弃吗?'),
    isDouble: true,
    rightCallback: giveUp,
    rightCallbackCaller: caller,
  });
