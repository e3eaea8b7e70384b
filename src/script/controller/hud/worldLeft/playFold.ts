import { Game } from '../../../Game';

/** Something folds out or in. */
export const playFold = (opens: boolean): void =>
  void Game.CtrlMgr.CtrlMusic.playSound(opens ? 'suofangkuangzhankai' : 'suofangkuangguanbi');
