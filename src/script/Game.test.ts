import { expect, it, onTestFinished, vi } from 'vitest';
import { clock } from '../engine';
import { logSink } from '../framework/base/log';
import { Game } from './Game';

it.each([
  { what: 'tells the platform once of an app that was hidden for a while', hidden: 60_000, frames: 0, told: 1 },
  { what: 'goes on in a window that had lost the focus only', hidden: 60, frames: 3, told: 1 },
  { what: 'takes no notice of an app that was never really hidden', hidden: 0, frames: 0, told: 0 },
])('$what', ({ hidden, frames, told }) => {
  const { CtrlMgr, AppSdk, AppNetwork, AppNetwork1 } = Game;
  const show = vi.fn();
  const playLastMusic = vi.fn();
  const front = { onShowEnd: vi.fn() };
  let now = Date.now();
  vi.spyOn(Date, 'now').mockImplementation(() => now);
  vi.spyOn(logSink, 'write').mockReturnValue();
  Object.assign(Game, {
    AppSdk: { show, hide: vi.fn() },
    AppNetwork: front,
    AppNetwork1: front,
    CtrlMgr: {
      CtrlLoading: { showLoading: vi.fn(), removeLoadingByKey: vi.fn() },
      CtrlMusic: { playLastMusic, pauseLastMusic: vi.fn() },
    },
  });
  onTestFinished(() => {
    Object.assign(Game, { CtrlMgr, AppSdk, AppNetwork, AppNetwork1 });
    vi.restoreAllMocks();
  });
  clock.advance(16);
  Game.instance.onAppHide();
  expect(Game.isShow).toBe(false);
  // The clock stands still while nothing is drawn
  now += hidden;
  for (let i = 0; i < frames; i++) clock.advance(16);
  Game.instance.onAppShow();
  expect([Game.isShow, show.mock.calls.length, playLastMusic.mock.calls.length]).toEqual([true, told, 1]);
});
