/*
 * Checks that a return to the app tells the platform only if 100 ms or a frame have passed since
 * it was hidden, while the music goes on in each case.
 */
import { expect, it, vi } from 'vitest';
import { sleep, startGame } from '../../tests/kit/game';
import { clock } from '../engine';
import { Game } from './Game';

it.each([
  { what: 'tells the platform once of an app that was hidden for a while', hidden: 60_000, frames: 0, told: 1 },
  { what: 'goes on in a window that had lost the focus only', hidden: 60, frames: 3, told: 1 },
  { what: 'takes no notice of an app that was never really hidden', hidden: 0, frames: 0, told: 0 },
])('$what', async ({ hidden, frames, told }) => {
  await startGame();
  const show = vi.spyOn(Game.AppSdk.sdk, 'show');
  const playLastMusic = vi.spyOn(Game.CtrlMgr.CtrlMusic, 'playLastMusic');
  clock.advance(16);
  Game.instance.onAppHide();
  expect(Game.isShow).toBe(false);
  sleep(hidden);
  // Three frames make 60 ms count as hidden; 60,000 ms count without a frame, 0 ms don't.
  for (let i = 0; i < frames; i++) clock.advance(16);
  Game.instance.onAppShow();
  expect([Game.isShow, show.mock.calls.length, playLastMusic.mock.calls.length]).toEqual([true, told, 1]);
});
