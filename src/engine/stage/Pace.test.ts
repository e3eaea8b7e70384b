/*
 * Feeds `Pace` the moments of screens with different rates, and checks how many frames come out
 * and how long they are.
 */
import { expect, it } from 'vitest';
import { Pace } from './Pace';

it.each([
  { screen: 60, frameRate: 30, frames: 30 },
  { screen: 60, frameRate: 60, frames: 60 },
  { screen: 59.9, frameRate: 60, frames: 59 },
  { screen: 120, frameRate: 60, frames: 60 },
  { screen: 90, frameRate: 30, frames: 30 },
])('makes $frames frames a second of $screen pictures for a rate of $frameRate', ({ screen, frameRate, frames }) => {
  const pace = new Pace();
  // Sets the starting point; the frame it gives isn't counted.
  pace.next(0, frameRate);
  const lengths = Array.from({ length: Math.floor(screen) }, (_, i) => pace.next(((i + 1) * 1000) / screen, frameRate));
  expect(lengths.filter((length) => length > 0)).toHaveLength(frames);
  expect(lengths.reduce((sum, length) => sum + length)).toBeGreaterThan(950);
});

it('catches up a slow frame, but nothing of the time that the app was away', () => {
  const pace = new Pace();
  expect([pace.next(0, 30), pace.next(400, 30)]).toEqual([1000 / 30, 400]);
  expect(pace.next(60_400, 30)).toBeCloseTo(33.3, 1);
  // Otherwise the next call would give 400, as a pause below the limit is caught up.
  pace.skip();
  expect(pace.next(60_800, 30)).toBeCloseTo(33.3, 1);
});
