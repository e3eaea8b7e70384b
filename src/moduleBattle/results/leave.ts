import { Game } from '../../script/Game';
import type { Battle } from '../battle/Battle';

/** Ends a fight, which takes a moment. False if that has begun already. */
export function leave(battle: Battle): boolean {
  if (battle.isNeedExit && battle.running) {
    Game.showTipWait();
    return false;
  }
  battle.isNeedExit = true;
  return true;
}
