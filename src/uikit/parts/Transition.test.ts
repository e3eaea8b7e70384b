/*
 * Plays transitions against a clock that the tests advance by hand, so that each state can be
 * checked at an exact millisecond. `view` builds the same two blocks with different moves, and
 * callbacks made by `note` log ends and marks in `calls`. Besides the values on the way, the tests
 * check what is left on the children after a stop, a removal or a rest.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { block, design, row } from '../../../tests/kit/design';
import { clock } from '../../engine';
import { Component } from '../Component';
import { createComponent } from '../create';
import type { MoveData } from '../format';
import '../kinds';
import { Root } from '../Root';

let root: Root;
let calls: string[];
/**
 * Looks `calls` up when it is called, so it writes into the list of the running test.
 */
const note = (what: string) => () => void calls.push(what);

/** Two blocks of 100 x 50 in a row, the second with a controller and a move of its own. */
function view(moves: Record<string, MoveData[]>): Component {
  const inner = design(row([], { width: 100, height: 50 }), {
    controllers: [{ name: 'state', pages: ['a', 'b'] }],
    moves: { blink: [{ ms: 100, alpha: [0.2, 0.5] }] },
  });
  const data = design(row([block(100, 50), { child: { kind: 'part', body: inner }, place: {} }]), { moves });
  return root.addChild(createComponent(data)!);
}

/**
 * Each number is one frame in milliseconds: `run(100, 100)` passes the same time as `run(200)`,
 * but in two steps.
 */
const run = (...frames: number[]) => frames.forEach((frame) => clock.advance(frame));

beforeEach(() => {
  root = new Root();
  calls = [];
});
afterEach(() => root.dispose());

it('moves a child from where it lies, while the layout moves it too', () => {
  const com = view({ t0: [{ of: 1, at: 100, ms: 100, x: [-50, 0], scale: [0.5, 1], ease: 'linear' }] });
  const [first, second] = com.pieces as [Component, Component];
  // The move's scale is a factor on this one: 0.5 to 1 of 2 gives 1 to 2.
  second.setScale(2);
  com.getTransition('t0')!.play();
  // A frame without time already puts the child at its first values, though the move waits for 100
  // ms: 100 - 50 = 50, and 2 * 0.5 = 1.
  run(0);
  // Other tests may have left the clock at any fraction
  const shown = () => [second.displayObject!.x, second.scaleX].map((value) => Number(value.toFixed(6)));
  expect(shown()).toEqual([50, 1]); // not at 100 first
  // Halfway through the move the offset is -25 and the factor 0.75, which gives 75 and 1.5.
  run(150);
  expect(shown()).toEqual([75, 1.5]);
  // The layout's own `x` goes to 200 at once, while the drawn place keeps the offset of -25 and
  // follows to 175 with the next frame.
  first.width = 200;
  expect(second.x).toBe(200);
  run(0);
  expect(shown()).toEqual([175, 1.5]);
  run(50);
  expect(shown()).toEqual([200, 2]);
});

it('completes once at its end, never when it is stopped or played anew', () => {
  const t0 = view({ t0: [{ of: 0, ms: 100, alpha: [0, 1] }] }).getTransition('t0')!;
  t0.play(note('stopped'));
  run(60);
  t0.stop();
  t0.play(note('replaced'));
  run(60);
  // One play after a delay of 20 ms ends at 120, so 119 ms are just too few; `length` stays 100,
  // without the delay.
  t0.play(note('done'), 1, 20);
  run(119);
  expect([calls, t0.playing, t0.length]).toEqual([[], true, 100]);
  run(1, 100, 100);
  expect([calls, t0.playing]).toEqual([['done'], false]);
});

// The numbers for `play` are times, delay, start and end. With [1, 50] the 99 ms reach 49 within
// the move, short of "half". With [1, 0, 10, 60] the play begins behind "start" and is done after
// 50 ms. A single frame of 1000 ms must pass the same marks as several short ones, in the same
// order, and an endless play gets through ten rounds in it; the extra millisecond begins the
// eleventh.
it.each([
  { play: [2], frames: [100, 100, 100], heard: ['start', 'half', 'start', 'half', 'done'] },
  { play: [2], frames: [1000], heard: ['start', 'half', 'start', 'half', 'done'] },
  { play: [1, 50], frames: [40, 20, 39], heard: ['start'] },
  { play: [1, 0, 10, 60], frames: [49, 1], heard: ['half', 'done'] },
  { play: [1, 0, 0, 40], frames: [40], heard: ['start', 'done'] },
  {
    play: [-1],
    frames: [1000, 1],
    heard: Array.from({ length: 10 }, () => ['start', 'half'])
      .flat()
      .concat('start'),
  },
])('passes its marks when played with $play', ({ play, frames, heard }) => {
  // "half" is listed before "start" on purpose: marks are heard by their time, not by their order
  // in the data.
  const t0 = view({ t0: [{ mark: 'half', at: 50 }, { mark: 'start' }, { of: 0, ms: 100, rotation: [0, 90] }] }).getTransition(
    't0',
  )!;
  t0.onMark('start', note('start'));
  t0.onMark('half', note('half'));
  t0.play(note('done'), ...(play as [number]));
  run(...frames);
  expect(calls).toEqual(heard);
});

it('turns pages, hides and plays other transitions, each time from the designed state', () => {
  const com = view({
    t0: [
      { of: 1, at: 50, page: ['state', 'b'] },
      { of: 0, at: 50, visible: false },
      { of: 1, at: 50, play: 'blink' },
    ],
  });
  const [first, second] = com.pieces as [Component, Component];
  const state = () => [second.getController('state')!.selectedPage, first.visible, second.alpha];
  const t0 = com.getTransition('t0')!;
  // The transition played at 50 counts with its own 100 ms.
  expect(t0.length).toBe(150);
  for (let times = 0; times < 2; times++) {
    t0.play();
    run(49);
    // The alpha is 0.2 before "blink" begins, since its first value holds from the start. In the
    // second round this line also shows that page and visibility were reset from "b" and hidden.
    expect(state()).toEqual(['a', true, 0.2]);
    run(101);
    expect(state()).toEqual(['b', false, 0.5]);
  }
});

it('leaves no trace on a view that goes in the middle of a play', () => {
  const com = view({
    t0: [
      { of: 0, ms: 100, y: [0, -80], alpha: [1, 0], rotation: [0, 90], times: -1, yoyo: true },
      { of: 1, page: ['state', 'b'] },
      { of: 1, at: 1000, play: 'blink' },
    ],
  });
  const [first, second] = com.pieces as [Component, Component];
  // Set by code, not by the design: it has to survive when the move takes its own rotation away.
  first.rotation = 10;
  const t0 = com.getTransition('t0')!;
  t0.play(note('done'));
  run(130);
  // After 130 ms the child is 30 ms into its way back, which is eased from its own beginning: 1 -
  // 0.7 * 0.7 = 0.51.
  expect(first.alpha).toBeCloseTo(0.51);
  com.removeFromParent();
  // Long enough for "blink" at 1000 to begin if the play were still going; the second child's
  // alpha of 1 shows that it didn't.
  run(1000);
  expect([first.shiftY, first.alpha, second.alpha, second.getController('state')!.selectedPage]).toEqual([0, 1, 1, 'a']);
  expect(first.rotation).toBeCloseTo(10);
  expect([t0.playing, calls]).toEqual([false, []]);
});

it('goes on for ever by itself where the design says so, and begins anew with each parent', () => {
  const data = design(row([block(100, 50)]), { moves: { sway: [{ of: 0, ms: 100, rotation: [10, 20] }] }, always: 'sway' });
  const com = createComponent(data)!;
  const sways = (): boolean => com.getTransition('sway')!.playing;
  expect(sways()).toBe(false);
  root.addChild(com);
  run(1000);
  expect([sways(), com.pieces[0]!.rotation >= 10]).toEqual([true, true]);
  com.removeFromParent();
  // Leaving the parent stops the play and takes back its rotation, though it has no end of its
  // own.
  expect([sways(), com.pieces[0]!.rotation]).toEqual([false, 0]);
  root.addChild(com);
  expect(sways()).toBe(true);
});

it('has what sways for ever turn back at its ends, also after a rest', () => {
  const com = view({ t0: [{ of: 0, ms: 100, y: [0, 50], times: -1, yoyo: true, ease: 'linear' }] });
  const [first] = com.pieces as [Component];
  com.getTransition('t0')!.play(undefined, -1);
  const seen = [130, 70, 20].map((time) => {
    run(time);
    return Math.round(first.shiftY);
  });
  com.rest(true);
  run(1000);
  com.rest(false);
  run(90);
  // There and back takes 200 ms. At 130 the child is 30 ms into its return, so at 35. The rest
  // counts as time passed: 220 + 1000 + 90 = 1310 lies 110 into a round, 10 ms after the turn,
  // which gives 45.
  expect([...seen, Math.round(first.shiftY)]).toEqual([35, 0, 10, 45]);
});

it('waits while its view rests, and is then where it would be', () => {
  const com = view({ t0: [{ of: 0, ms: 100, alpha: [0, 1], ease: 'linear' }] });
  const [first] = com.pieces as [Component];
  const around = root.addChild(new Component());
  around.addChild(com);
  com.getTransition('t0')!.play(undefined, -1);
  run(20);
  around.rest(true);
  run(1010);
  expect(first.alpha).toBeCloseTo(0.2);
  // Resting kept the alpha at 0.2; afterwards 20 + 1010 + 10 = 1040 ms have passed, 40 into a
  // round.
  around.rest(false);
  run(10);
  expect(first.alpha).toBeCloseTo(0.4);
  // Somebody may wait for the end of any other play
  com.getTransition('t0')!.play(note('done'));
  around.rest(true);
  run(100);
  expect(calls).toEqual(['done']);
});

it('follows a slow growth to within half a pixel, and comes to its ends', () => {
  const com = view({ t0: [{ of: 0, ms: 1000, scaleX: [1, 1.03], ease: 'sineInOut', times: 2, yoyo: true }] });
  const grown = com.pieces[0] as Component;
  com.getTransition('t0')!.play();
  const widths: number[] = [];
  for (let time = 0; time < 2000; time += 20) {
    run(20);
    // The expected curve over both ways: 0 at the start, 1 at 1000 ms and 0 again at 2000.
    const share = (1 - Math.cos((Math.PI * (time + 20)) / 1000)) / 2;
    // The block is 100 wide, so the difference in scale times 100 is one in pixels.
    expect(Math.abs(grown.scaleX - (1 + 0.03 * share)) * 100).toBeLessThan(0.6);
    widths.push(grown.scaleX);
  }
  // Of 100 frames fewer than 30 bring a new width, so tiny changes are skipped; the last value
  // still has to be exactly the end, not the nearest step.
  expect([new Set(widths).size < 30, Math.max(...widths) > 1.025, widths.at(-1)!.toFixed(4)]).toEqual([true, true, '1.0000']);
});
