import { clock, complain, guarded } from '../engine';
import type { Placed } from './Placed';

/** A component whose children wait to be placed. */
export interface Unsettled {
  readonly parent: Unsettled | undefined;
  readonly describe: string;
  /** Set while it waits. */
  waits: boolean;
  /** The run in which it was placed last. */
  run: number;
  /** Gives its children their places. No code of the game may run in it. */
  arrange(): void;
  /** Runs afterwards: lists fill themselves here. */
  arranged(): void;
}

/** Where each component is placed more often than this on average before all rest, they never would. */
const MOST_ROUNDS = 100;

const waiting: Unsettled[] = [];
let resized: Placed[] = [];
/** What is being arranged right now. */
let arranging: Unsettled | undefined;
/** Runs within each other: code that hears of a change may read places and so begin the next. */
let depth = 0;
let run = 0;
let different = 0;
let rounds = 0;

/**
 * Marks what must be placed before the next drawing, or before anybody reads or writes a place or size. False for what is
 * being arranged right now: how its children take their places changes nothing for it.
 */
export function unsettle(what: Unsettled): boolean {
  if (what === arranging) return false;
  if (!what.waits) waiting.push(what);
  what.waits = true;
  return true;
}

/** Places all that waits, from the outermost inwards. Cheap when nothing does, so every getter of a place can call it. */
export function settle(): void {
  if (waiting.length && !arranging) settleAll();
}

/** Tells of a new size: at once, or when the places around it are complete. */
export function tellResize(object: Placed): void {
  if (arranging) resized.push(object);
  else object.emit('resize');
}

function settleAll(): void {
  if (!depth++) {
    run++;
    different = rounds = 0;
  }
  while (waiting.length) {
    const next = takeOutermost();
    if (next.run !== run) different++;
    next.run = run;
    if (++rounds <= MOST_ROUNDS * different) place(next);
    else complain(`The layout of ${next.describe} never comes to rest`);
  }
  depth--;
}

function takeOutermost(): Unsettled {
  const last = waiting.pop()!;
  let outermost = last;
  for (let each = last.parent; each; each = each.parent) if (each.waits) outermost = each;
  if (outermost !== last) waiting[waiting.indexOf(outermost)] = last;
  outermost.waits = false;
  return outermost;
}

function place(next: Unsettled): void {
  arranging = next;
  guarded(next.arrange, next);
  arranging = undefined;
  if (resized.length) {
    const told = resized;
    resized = [];
    for (const object of told) object.emit('resize');
  }
  guarded(next.arranged, next);
}

clock.beforeDrawing(settle);
