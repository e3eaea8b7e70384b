import { clock, stage } from '../../src/engine';
import { UIObject } from '../../src/uikit';
import type { Component, TextInput } from '../../src/uikit';
import type { ChildName } from '../../src/uikit/views';
import { keyboard } from './keyboard';
import { isQuiet, untilQuiet } from './outside';
import { coverOf, isWithin, middleOf, whyUnseen } from './sight';
import type { Spot } from './sight';

/** Milliseconds: a thirtieth of a second, in a number of which any multiple is exact. */
const FRAME = 33 + 11 / 32;
const PRESS = 100;
const MINUTE = 60_000;

/** Where the finger is, while it is down. */
let finger: Spot | undefined;

/** How many calls let time pass at the moment. */
let advancing = 0;

/** Lets time pass frame by frame, and whoever waits for promises go on after each. */
export async function advance(milliseconds: number): Promise<void> {
  advancing++;
  for (let left = milliseconds; left > 0; left -= FRAME) {
    clock.advance(Math.min(left, FRAME));
    await untilQuiet();
  }
  advancing--;
}

/** From now on frames also pass while a test waits for something else than these functions. Answers what ends that. */
export function runClock(): () => void {
  const frame = (): void => {
    if (!advancing && isQuiet()) clock.advance(FRAME);
    next = setImmediate(frame);
  };
  let next = setImmediate(frame);
  return () => clearImmediate(next);
}

/** Lets time pass, a minute at most, until a check neither fails nor answers false. */
export async function until(check: () => boolean | void): Promise<void> {
  for (const end = clock.now + MINUTE; ; await nextFrame())
    try {
      if (check() !== false) return;
      throw new Error(`A minute has passed in vain: ${String(check)}`);
    } catch (error) {
      if (clock.now > end) throw error;
    }
}

export const nextFrame = (): Promise<void> => advance(FRAME);

/** Taps the middle of an object, or of a named child, and fails when a player couldn't do so; or a place on the stage. */
export async function tap<V>(view: Component<V>, child: ChildName<V>): Promise<void>;
export async function tap(object: UIObject | Spot): Promise<void>;
export async function tap(object: UIObject | Spot, child?: string): Promise<void> {
  if (object instanceof UIObject) {
    const target = childOf(object, child);
    await seen(target);
    press(reach(target));
  } else press(object);
  await advance(PRESS);
  lift();
  await nextFrame();
}

function childOf(object: UIObject, name?: string): UIObject {
  const child = name === undefined ? object : (object as Component).getChild(name);
  if (!child) throw new Error(`${object.describe} has no "${name}"`);
  return child;
}

/** What the last tap has brought under the finger takes none so soon: players look at it first. */
async function seen(object: UIObject): Promise<void> {
  const { x, y } = middleOf(object);
  while (stage.fingers.isIgnored(x, y)) await nextFrame();
}

/** Draws the finger from the middle of an object, or from a place on the stage, to another one. */
export async function drag(from: UIObject | Spot, to: UIObject | Spot, milliseconds = 300): Promise<void> {
  if (from instanceof UIObject) await seen(from);
  const start = from instanceof UIObject ? reach(from, false) : from;
  const end = to instanceof UIObject ? middleOf(to) : to;
  const steps = Math.max(1, Math.round(milliseconds / FRAME));
  press(start);
  for (let step = 1; step <= steps; step++) {
    finger = { x: start.x + ((end.x - start.x) * step) / steps, y: start.y + ((end.y - start.y) * step) / steps };
    stage.fingers.move(finger.x, finger.y);
    await nextFrame();
  }
  lift();
  await nextFrame();
}

/** Taps a field and writes behind what stands there. */
export async function type(field: TextInput, words: string): Promise<void> {
  await tap(field);
  keyboard.type(words);
  await nextFrame();
}

export function lift(): void {
  if (finger) stage.fingers.release(finger.x, finger.y);
  finger = undefined;
}

function press(spot: Spot): void {
  finger = spot;
  stage.fingers.press(spot.x, spot.y);
}

/** Where a finger touches an object, if a player can get there. */
function reach(object: UIObject, taps = true): Spot {
  const spot = middleOf(object);
  const why = whyUnseen(object) ?? whyCovered(object) ?? (taps ? whyDeaf(object, spot) : undefined);
  if (why) throw new Error(`Nobody can reach ${object.describe}: ${why}`);
  return spot;
}

function whyCovered(object: UIObject): string | undefined {
  for (let each: UIObject | undefined = object; each; each = each.parent)
    if (!each.touchable) return `${each.describe} isn't touchable`;
  const cover = coverOf(object);
  return cover && `it lies under ${cover}`;
}

const whyDeaf = (object: UIObject, { x, y }: Spot): string | undefined =>
  isWithin(stage.hit(x, y), object) ? undefined : 'it takes no taps';
