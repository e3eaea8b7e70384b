/*
 * Checks one press against two pop-ups: one whose only view is disposed and whose callback throws,
 * and one with a living view elsewhere. The error must reach `faults.handle` without keeping the
 * other from being told.
 */
import { expect, it } from 'vitest';
import { clock, faults, stage } from '../../engine';
import { Component, Root } from '../../uikit';
import { PopUtil } from './PopUtil';

it('tells the other pop-ups of a press, and forgets one without views, although its callback throws', () => {
  const pops = PopUtil.getInstance();
  const view = Root.instance.addChild(new Component());
  const gone = new Component();
  gone.dispose();
  const calls: string[] = [];
  const reports: unknown[] = [];
  const { handle } = faults;
  faults.handle = (error) => reports.push(error);
  const broken = pops.add([gone], calls, () => {
    throw new Error('broken');
  });
  // Not an arrow function: `this` must be the caller, here `calls`.
  const sound = pops.add([view], calls, function () {
    this.push('outside');
  });
  // PopUtil is a shared instance, so its items must go even when an expectation fails.
  try {
    stage.fingers.press(300, 300);
    stage.fingers.release(300, 300);
    clock.advance(16);
    expect([reports, calls]).toEqual([[new Error('broken')], ['outside']]);
    expect([pops.tmPopItem.has(broken), pops.tmPopItem.has(sound)]).toEqual([false, true]);
  } finally {
    faults.handle = handle;
    pops.remove(broken);
    pops.remove(sound);
    Root.instance.dispose();
  }
});
