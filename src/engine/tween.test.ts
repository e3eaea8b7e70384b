/*
 * Drives tweens by moving the clock by hand, so each expected value follows from elapsed
 * milliseconds. The tests share one `box`, and `afterEach` stops its tweens before resetting its
 * numbers. The last test checks the curves alone, without clock or tween.
 */
import { afterEach, expect, it } from 'vitest';
import { clock } from './Clock';
import { easing } from './easing';
import type { EaseName } from './easing';
import { runningTweens, stopTweens, tween } from './tween';

const box = { x: 0, alpha: 0, scaleX: 1 };

afterEach(() => {
  stopTweens(box);
  // Stopping only marks a run; it leaves the list during a tick.
  clock.advance(0);
  Object.assign(box, { x: 0, alpha: 0, scaleX: 1 });
});

it('runs several side by side, and reads the start of a delayed one when it begins', () => {
  const done: string[] = [];
  tween(box, { alpha: 1 }, 400, { done: () => done.push('in') });
  tween(box, { alpha: 0 }, 100, { delay: 1500, done: () => done.push('out') });
  tween(box, { scaleX: 2 }, 1600);
  clock.advance(400);
  expect(box.alpha).toBe(1);
  clock.advance(1150);
  // The clock stands at 1550, 50 of 100 ms into the delayed tween: halfway from 1 to 0. Had the
  // start been read at creation, when alpha was 0, this would be 0.
  expect(box.alpha).toBe(0.5);
  clock.advance(50);
  expect(box).toEqual({ x: 0, alpha: 0, scaleX: 2 });
  expect(done).toEqual(['in', 'out']);
  expect(runningTweens()).toBe(0);
});

it('never completes what was stopped, replaced or lost its target', () => {
  const done: string[] = [];
  const target = { x: 0, destroyed: false };
  tween(target, { x: 9 }, 100, { done: () => done.push('lost') });
  tween(box, { x: 10 }, 100, { done: () => done.push('stopped') }).stop();
  tween(box, { x: 20 }, 100, { done: () => done.push('replaced') });
  tween(box, { x: 30 }, 100, { replace: true, done: () => done.push('last') });
  target.destroyed = true;
  clock.advance(100);
  // `replace` stops the tween to 20 before the one to 30 is added, and a destroyed target is left
  // before anything is written to it.
  expect([box.x, target.x, done]).toEqual([30, 0, ['last']]);
});

it('begins a tween that a completion starts in the next frame', () => {
  tween(box, { x: 100 }, 50, { done: () => tween(box, { x: 0 }, 50) });
  clock.advance(60);
  // The completion runs at 60, so the new tween begins there, not at 50. The same tick still
  // reaches it, with no time passed, and leaves x at 100.
  expect(box.x).toBe(100);
  clock.advance(25);
  expect(box.x).toBe(50);
});

// Where each curve is at a quarter, half and three quarters of the time
it.each<[EaseName, number, number, number]>([
  ['linear', 0.25, 0.5, 0.75],
  ['quadOut', 0.4375, 0.75, 0.9375],
  ['strongIn', 0.001, 0.0313, 0.2373],
  ['strongOut', 0.7627, 0.9688, 0.999],
  ['circIn', 0.0318, 0.134, 0.3386],
  ['backOut', 0.8174, 1.0877, 1.0641],
  ['backIn', -0.0641, -0.0877, 0.1826],
  ['bounceOut', 0.4727, 0.7656, 0.9727],
  ['elasticOut', 0.9116, 1.0156, 1.0055],
  ['sineInOut', 0.1464, 0.5, 0.8536],
])('%s', (name, ...places) => {
  const ease = easing(name);
  // Rounded to four decimals: `quadOut` at a quarter is 1 - 0.75² = 0.4375.
  expect([0.25, 0.5, 0.75].map((share) => Math.round(ease(share) * 1e4) / 1e4)).toEqual(places);
  expect([ease(0), ease(1)]).toEqual([expect.closeTo(0, 9), expect.closeTo(1, 9)]);
});
