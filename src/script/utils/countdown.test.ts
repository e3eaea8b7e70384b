/*
 * Checks `countdown` against a server clock that moves along with the test's own. `calls` collects
 * the seconds shown and the word `end`, and `until` can be changed while a countdown runs, as an
 * answer of the server would do. The tests cover restarts, late starts, repeated questions, a
 * missing clock, and owners that go away.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { advance } from '../../../tests/kit';
import { open, startGame } from '../../../tests/kit/game';
import { clock } from '../../engine';
import { GamePanel } from '../../framework/gsm/GamePanel';
import { Component, Root } from '../../uikit';
import { Game } from '../Game';
import { countdown } from './countdown';

/**
 * A bare owner for countdowns, with nothing to load.
 */
class PanelEvent extends GamePanel {
  static override readonly __cname: string = 'PanelEvent';
  override notLoadCom = true;
  getComUrl(): undefined {}
  init(): void {}
}

const START = 1000;
let panel: PanelEvent;
let calls: unknown[];
let until: number | undefined;
/** Milliseconds of the server's clock at the start of the test; nothing while there is none. */
let serverStart: number | undefined;

beforeEach(async () => {
  await startGame();
  panel = await open(PanelEvent);
  const begun = clock.now;
  calls = [];
  until = START + 3;
  // The clock reads 1000.41 s and the end is at 1003, so 2.59 s are left, shown as 3.
  serverStart = START * 1000 + 410;
  const now = vi.spyOn(Game.ModelMgr.ModelTime, 'millisecondServerTime', 'get');
  now.mockImplementation(() => serverStart && serverStart + clock.now - begun);
});

const begin = (owner: PanelEvent | Component): void =>
  countdown(owner, {
    until: () => until,
    tick: (seconds) => calls.push(seconds),
    end: () => calls.push('end'),
  });

it('shows every second once and ends once, however often it is started', async () => {
  begin(panel);
  await advance(1000);
  expect(calls).toEqual([3, 2]);
  begin(panel);
  await advance(4000);
  begin(panel);
  await advance(1500);
  // The second start shows 2 again. The third comes after the end and shows 0, but doesn't end
  // twice.
  expect(calls).toEqual([3, 2, 2, 1, 0, 'end', 0]);
  until = START + 10;
  await advance(1000);
  expect(calls.slice(7)).toEqual([3]);
});

it('tells a start that comes too late of the end, but not before that is done', async () => {
  until = START;
  begin(panel);
  // Already 0.41 s late. The end follows at the next full second, 0.59 s on.
  expect(calls).toEqual([0]);
  await advance(1100);
  expect(calls).toEqual([0, 'end']);
});

it('asks the server after ever longer pauses until the time has changed', async () => {
  const asked: number[] = [];
  const begun = clock.now;
  countdown(panel, {
    until: () => until,
    ask: () => {
      asked.push(Math.round((clock.now - begun) / 1000));
      if (asked.length === 4) until = START + 25;
    },
  });
  await advance(28_000);
  // Ends after 2.59 and 24.59 seconds
  expect(asked).toEqual([3, 5, 9, 17, 25, 27]);
});

it('waits while there is no server, and is over when there is nothing left to wait for', async () => {
  const known = serverStart;
  serverStart = undefined;
  begin(panel);
  await advance(4500);
  expect(calls).toEqual([]);
  serverStart = known;
  until = START + 7;
  // The turn at 5 s finds the clock at 1005.41, so 1.59 s are left.
  await advance(1000);
  expect(calls).toEqual([2]);
  until = undefined;
  await advance(3000);
  expect(calls).toEqual([2, 0]);
  begin(panel);
  await advance(3000);
  expect(calls).toEqual([2, 0]);
});

it('ends with the panel that it belongs to, also for answers that come later', async () => {
  begin(panel);
  await panel.closePanel();
  begin(panel);
  await advance(4000);
  expect(calls).toEqual([3]);
});

it('ends with the row that it belongs to, which may come back from a pool at once', async () => {
  const row = Root.instance.addChild(new Component());
  begin(row);
  // Coming back doesn't revive the countdown that the removal ended.
  row.removeFromParent();
  Root.instance.addChild(row);
  await advance(4000);
  expect(calls).toEqual([3]);
});
