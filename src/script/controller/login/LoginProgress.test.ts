/*
 * Drives the login bar with a simulated clock and a makeshift boot, and compares the bar's value
 * with the last number on the label. One group of cases takes over progress that the boot has left
 * behind, the other test starts a bar of its own.
 */
import { beforeEach, expect, it, onTestFinished } from 'vitest';
import { clock, Sprite, stage } from '../../../engine';
import type { FrameClip } from '../../../engine';
import { boot } from '../../../framework/boot';
import { Component, ProgressBar } from '../../../uikit';
import { LoginProgress } from './LoginProgress';

const TICK = 50;

let shown: number[];
let bar: ProgressBar;
let layer: Component;

beforeEach(() => {
  shown = [];
  bar = new ProgressBar();
  layer = new Component();
  // Takes the place of the boot's own drawing: the runner is a bare sprite, and the label records
  // each number in `shown`.
  boot.addProgressBarAni = () => {
    boot.loadingMaAin = new Sprite() as FrameClip;
    const sprite = new Sprite();
    boot.firstLoadingLabel = { sprite, value: 0, setText: (value) => shown.push(value), destroy: () => sprite.destroy() };
  };
  onTestFinished(() => {
    delete boot.addProgressBarAni;
  });
});

function begin(goesOn: boolean): LoginProgress {
  const progress = new LoginProgress(bar, layer, goesOn);
  onTestFinished(() => progress.release());
  return progress;
}

function tick(times: number): void {
  for (let i = 0; i < times; i++) clock.advance(TICK);
}

// From 45 the bar starts at 48. Ticks 1 to 3 lead to 51, and leaving 50 sets the delay to 4. Then
// only counts divisible by 4 make a step: tick 4 gives 52, tick 8 gives 53, and ticks 9 and 10
// change nothing.
it.each([
  { from: 40, delay: 0, index: 0, ticks: 5, value: 48 },
  // It is slower from 50, 65 and 75 on
  { from: 45, delay: 0, index: 0, ticks: 10, value: 53 },
  { from: 47, delay: 0, index: 0, ticks: 8, value: 52 },
  { from: 61, delay: 4, index: 4, ticks: 20, value: 68 },
  { from: 71, delay: 8, index: 8, ticks: 28, value: 76 },
  { from: 76, delay: 20, index: 0, ticks: 200, value: 80 },
])('goes on from the $from % of the boot', ({ from, delay, index, ticks, value }) => {
  boot.addProgressBarAni!();
  Object.assign(boot, {
    firstLoadingPrgValue: from,
    firstLoadingPrgDelayValue: delay,
    firstLoadingPrgDelayIndex: index,
  });
  const progress = begin(true);
  progress.initPrg(80);
  expect([bar.value, boot.firstLoadingPrgValue]).toEqual([from + 3, undefined]);
  progress.visible = true;
  tick(ticks);
  expect([bar.value, shown.at(-1)]).toEqual([value, value]);
});

it('never shows the last percent, and stands still while the player can tap', () => {
  const progress = begin(false);
  progress.initPrg(100);
  expect(bar.value).toBeGreaterThanOrEqual(5);
  expect(bar.value).toBeLessThanOrEqual(20);
  // With a ceiling of 100 no value slows the bar, so ten ticks lead from 50 to 60.
  progress.loadPrg(50);
  progress.visible = true;
  tick(10);
  expect([bar.value, boot.loadingMaAin!.x, boot.loadingMaAin!.visible]).toEqual([60, Math.floor(0.6 * stage.width), true]);
  progress.updatePrg();
  progress.visible = false;
  tick(10);
  expect([bar.value, boot.loadingMaAin!.visible]).toEqual([65, false]);
  // 65 + 60 would be 125, which is cut to 99.
  progress.updatePrg(60);
  expect(bar.value).toBe(99);
});
