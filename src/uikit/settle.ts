import { clock } from '../engine';

/** Something whose children wait to be placed. */
export interface Unsettled {
  settle(): void;
}

const waiting = new Set<Unsettled>();
let settling = false;

/** Marks what must be placed before the next drawing, or before anybody reads or writes a place or size. */
export const unsettle = (what: Unsettled): void => void waiting.add(what);

export const forget = (what: Unsettled): void => void waiting.delete(what);

/** Places all that waits. Cheap when nothing does, so every getter of a place can call it. */
export function settle(): void {
  if (settling || !waiting.size) return;
  settling = true;
  try {
    for (const each of waiting) {
      waiting.delete(each);
      each.settle();
    }
  } finally {
    settling = false;
  }
}

clock.beforeDrawing(settle);
