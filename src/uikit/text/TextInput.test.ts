/*
 * Drives a `TextInput` with simulated fingers and a test keyboard to check when it opens, what it
 * accepts and when it lets go. Each test gets a fresh root with one input, 200 by 40 in the
 * corner, so a tap at 10, 10 lands on it and one at 300, 300 misses. Focus ends through a press
 * elsewhere, a tick that finds the field covered, or its removal.
 */
import { afterEach, beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { keyboard } from '../../../tests/kit/keyboard';
import { clock, stage } from '../../engine';
import { createComponent } from '../create';
import { Graph, Root, TextInput } from '../index';
import type { UIObject } from '../index';

let root: Root;
let input: TextInput;

beforeEach(() => {
  root = new Root();
  input = new TextInput();
  input.setSize(200, 40);
  root.addChild(input);
});
afterEach(() => {
  root.dispose();
});

function tap(x: number, y: number): void {
  stage.fingers.press(x, y, 1);
  stage.fingers.release(x, y, 1);
}

it('takes what is typed after a tap, a change for each character', () => {
  const heard = vi.fn();
  // The last argument hands each listener its event's name, so the calls spell out the order of
  // events.
  for (const event of ['focus', 'input', 'blur'] as const) input.on(event, null, heard, event);
  tap(10, 10);
  keyboard.type('你好');
  expect(input.text).toBe('你好');
  tap(300, 300);
  expect(heard.mock.calls.flat()).toEqual(['focus', 'input', 'input', 'blur']);
  expect(keyboard.field).toBeUndefined();
});

it('closes before a button is clicked, but not while a finger is on that: the page may move with the keyboard', () => {
  keyboard.drawsText = true;
  // The keyboard is shared with the other tests, so this is reset even if an expectation fails.
  onTestFinished(() => void (keyboard.drawsText = false));
  const button = root.addChild(new Graph());
  button.setXY(300, 300);
  button.setSize(50, 50);
  const heard: string[] = [];
  button.on('click', null, () => heard.push('click'));
  input.on('blur', null, () => heard.push('blur'));
  tap(10, 10);
  stage.fingers.press(310, 310, 1);
  // While the keyboard draws the text, a press elsewhere only registers `blur` for the release or
  // the loss of the finger.
  expect(input.focused).toBe(true);
  stage.fingers.release(310, 310, 1);
  expect(heard).toEqual(['blur', 'click']);

  // The system takes the finger away
  tap(10, 10);
  stage.fingers.press(310, 310, 1);
  stage.fingers.lose(1);
  expect(input.focused).toBe(false);

  // The keyboard of a host closes at once: it tells so late, and the next field would take that as meant for it
  keyboard.drawsText = false;
  tap(10, 10);
  stage.fingers.press(310, 310, 1);
  expect(input.focused).toBe(false);
});

it('takes the touches on its frame, apart from those on a button in there', () => {
  const view = createComponent({
    children: [
      { kind: 'picture' },
      { kind: 'input', on: 0 },
      { kind: 'part', body: { opaque: true, children: [], box: { flow: 'row', width: 30, height: 30, items: [] } } },
    ],
    box: { flow: 'row', skin: 0, width: 200, height: 64, pad: [16, 10, 16, 10], items: [{ child: 1, grow: 1 }, { child: 2 }] },
  })!;
  root.addChild(view);
  const [, field, button] = view.pieces as [UIObject, TextInput, UIObject];
  // The first two points lie in the padding, where the picture passes the touch to its field; the
  // third is on the part at the right end.
  expect([stage.hit(2, 2), stage.hit(198, 62), stage.hit(170, 32)]).toEqual([field, field, button]);
  tap(2, 2);
  // Also on the frame, so it counts as a press on the field itself and doesn't close it.
  tap(100, 60);
  expect(field.focused).toBe(true);
  field.touchable = false;
  expect(stage.hit(2, 2)).not.toBe(field);
});

it('keeps to its length and its characters', () => {
  input.maxLength = 4;
  input.restrict = '0-9a-c';
  input.focus();
  keyboard.type('x1\n2bcd3');
  // x, the line break and d are forbidden, and 3 would be the fifth character. The break is
  // dropped before it could become a space.
  expect(input.text).toBe('12bc');
  input.restrict = '';
  input.text = 'abc';
  // Never half of a character
  keyboard.type('👍');
  expect(input.text).toBe('abc');
});

it('lets views shorten the text while it is typed', () => {
  // Setting the text emits no `input`, so the listener doesn't call itself; it does refresh the
  // open keyboard.
  input.on('input', null, () => (input.text = input.text.slice(0, 2)));
  input.focus();
  keyboard.type('abc');
  expect(input.text).toBe('ab');
});

it('takes several lines once its view says so', () => {
  // The display object passes both on to the input. Without `multiline` the break would turn into
  // a space.
  Object.assign(input.nativeInput, { multiline: true, wordWrap: true });
  input.focus();
  keyboard.type('a\nb');
  expect([input.text, input.wordWrap, input.displayObject === input.nativeInput]).toEqual(['a\nb', true, true]);
});

it('lets go when something covers it or it leaves', () => {
  input.focus();
  clock.advance(16);
  expect(input.focused).toBe(true);
  const cover = new Graph();
  cover.opaque = true;
  cover.setSize(640, 1136);
  root.addChild(cover);
  // Covering is noticed only by a tick, which looks at what is hit in the middle of the field.
  clock.advance(16);
  expect(input.focused).toBe(false);
  cover.dispose();
  input.focus();
  // Leaving blurs at once, without a tick.
  input.removeFromParent();
  expect([input.focused, keyboard.field]).toEqual([false, undefined]);
});
