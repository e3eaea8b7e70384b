import { Game } from '../../script/Game';

/** Opens the card of a player. */
export function showPlayer(id: bigint): void {
  void Game.CtrlMgr.CtrlPlayerInfo.showPanel(id);
}
