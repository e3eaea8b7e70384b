/*
 * Draws a random hint from the rows of its own table.
 */
import { Func } from '../../framework/Func';
import { RefJson } from '../../framework/ref/RefJson';
import { Game } from '../Game';

/** A hint for players. */
export class RefToolTip extends RefJson<{ id: number; desc: string }> {
  static override readonly __cname: string = 'RefToolTip';

  static getRandomTips(): string | undefined {
    const all = Game.RefMgr.RefToolTip.getTlRef();
    // With no rows any index misses, so the result is undefined.
    return all[Func.random(0, all.length - 1)]?.data.desc;
  }
}
