/*
 * Drives pop-ups and the keyboard through simulated input on the stage and compares what they
 * record. Both tests work on shared objects, such as the root, the stage and `FW`, so each cleans
 * up at its end.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { clock, stage } from '../../engine';
import { Component, Root } from '../../uikit';
import { logSink } from '../base/log';
import { FW } from '../FW';
import { KeyboardUtil } from './KeyboardUtil';
import { PopUtil } from './PopUtil';

// The function returned here runs after each test and gives the log its real output back.
beforeEach(() => {
  const write = vi.spyOn(logSink, 'write').mockImplementation(() => {});
  return () => write.mockRestore();
});

it('tells a pop-up of presses beside and on it, edges included, until its views are gone', () => {
  const view = Root.instance.addChild(new Component());
  view.setXY(100, 100);
  view.setSize(50, 50);
  const calls: string[] = [];
  const closed = { destroyed: true };
  // An entry whose second argument is already destroyed: its callback must not run, so 'closed' is
  // missing from the calls below.
  PopUtil.getInstance().add([], closed, () => calls.push('closed'));
  const item = PopUtil.getInstance().add(
    [view],
    calls,
    () => calls.push('outside'),
    () => calls.push('inside'),
  );
  const press = (x: number, y: number): void => {
    stage.fingers.press(x, y);
    stage.fingers.release(x, y);
    clock.advance(16);
  };
  // The view spans 100 to 150 both ways, so 150 still counts as inside and 151 doesn't. The two
  // presses after its disposal add a single 'outside' between them.
  press(150, 150);
  press(151, 100);
  view.dispose();
  press(120, 120);
  press(120, 120);
  expect(calls).toEqual(['inside', 'outside', 'outside']);
  expect(PopUtil.getInstance().tmPopItem.has(item)).toBe(false);
  Root.instance.dispose();
});

it('knows the held keys, forgets missed modifiers and prefers the first combination', () => {
  const keys = new KeyboardUtil();
  keys.init();
  const down = (...codes: number[]): void => codes.forEach((code) => stage.emit('keyDown', { code }));
  FW.testMode = false;
  down(16, 49);
  expect(FW.customTestMode).toBe(true);
  // The event brings no sign that 16 is still down, so that modifier is dropped while the plain
  // key 49 stays held.
  down(17);
  expect([16, 17, 49].map((code) => !!keys.tlKeyDownList[code])).toEqual([false, true, true]);
  down(27);
  expect(keys.tlKeyDownList).toEqual([]);
  keys.release();
  // After `release` a key press must leave no trace in the list.
  down(65);
  expect(keys.tlKeyDownList).toEqual([]);
  FW.testMode = false;
});
