import { Game } from '../../script/Game';
import { FW } from '../../framework/FW';

/** Boxes that are opened one after the other, and all at once. */
export const FEW = 10;
export const ALL = 999;

/** A tutorial goes on after the first. */
export const fewOf = (held: number): number => (Game.CtrlMgr.CtrlGuide.isGuideRunning ? 1 : Math.min(held, FEW));

/** Says on the buttons how many boxes they open. */
export function nameOpeners(few: { text: string }, all: { text: string }, held: number): void {
  few.text = FW.G_W('打开{0}个', fewOf(held));
  all.text = held > ALL ? FW.G_W('打开{0}个', ALL) : FW.G_W('全部打开');
}
