import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { keyboard } from '../../../tests/kit/keyboard';
import { clock, stage } from '../../engine';
import { Graph, Root, TextInput } from '../index';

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
  for (const event of ['focus', 'input', 'blur'] as const) input.on(event, null, heard, event);
  tap(10, 10);
  keyboard.type('你好');
  expect(input.text).toBe('你好');
  tap(300, 300);
  expect(heard.mock.calls.flat()).toEqual(['focus', 'input', 'input', 'blur']);
  expect(keyboard.field).toBeUndefined();
});

it('keeps to its length and its characters', () => {
  input.maxLength = 4;
  input.restrict = '0-9a-c';
  input.focus();
  keyboard.type('x1\n2bcd3');
  expect(input.text).toBe('12bc');
  input.restrict = '';
  input.text = 'abc';
  // Never half of a character
  keyboard.type('👍');
  expect(input.text).toBe('abc');
});

it('lets views shorten the text while it is typed', () => {
  input.on('input', null, () => (input.text = input.text.slice(0, 2)));
  input.focus();
  keyboard.type('abc');
  expect(input.text).toBe('ab');
});

it('takes several lines once its view says so', () => {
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
  clock.advance(16);
  expect(input.focused).toBe(false);
  cover.dispose();
  input.focus();
  input.removeFromParent();
  expect([input.focused, keyboard.field]).toEqual([false, undefined]);
});
