/*
 * Drives a player of four frames with the shared clock instead of real time, and checks the frame
 * shown after each advance and how often `ended` ran.
 */
import { beforeEach, expect, it } from 'vitest';
import { clock } from '../Clock';
import { FramePlayer } from './FramePlayer';
import type { PlaySettings } from './FramePlayer';

let player: FramePlayer;
let ends: number;

beforeEach(() => {
  ends = 0;
  player = new FramePlayer();
  player.count = 4;
  player.ended = () => ends++;
  player.onStage = true;
  // The returned function runs after the test and takes the player off the shared clock.
  return () => (player.playing = false);
});

it.each<[what: string, settings: PlaySettings, frames: number[], ends: number]>([
  ['once and rests at the end', {}, [1, 2, 3, 3, 3, 3], 1],
  ['a part, twice', { from: 1, to: 2, times: 2 }, [2, 1, 2, 2, 2, 2], 1],
  ['once and rests at the start', { rest: 0 }, [1, 2, 3, 0, 0, 0], 1],
  ['for ever', { from: 2, times: -1 }, [3, 2, 3, 2, 3, 2], 0],
  ['as much as there is', { to: 9 }, [1, 2, 3, 3, 3, 3], 1],
])('plays %s', (_, settings, frames, expected) => {
  player.play(settings);
  const shown = frames.map(() => {
    clock.advance(100);
    return player.frame;
  });
  expect([shown, ends]).toEqual([frames, expected]);
});

it('skips frames in a long one, waits while it is off the stage, and never ends when stopped', () => {
  player.play();
  // Two frames of 100 pass and 50 milliseconds are left over. They survive the time off the stage,
  // so 50 more complete the next frame.
  clock.advance(250);
  expect(player.frame).toBe(2);
  player.onStage = false;
  clock.advance(1000);
  player.onStage = true;
  clock.advance(50);
  expect(player.frame).toBe(3);
  player.playing = false;
  clock.advance(1000);
  expect(ends).toBe(0);
});
