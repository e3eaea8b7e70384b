import { expect, it } from 'vitest';
import { parseMarkup } from './markup';
import { setLines } from './lines';

// Tests measure Chinese one em wide, all else half an em
const setting = { family: 'serif', weight: 700, letterSpacing: 0, lineSpacing: 0 };
const lines = (text: string, room: number, most?: number): string[] =>
  setLines(parseMarkup(text), setting, 20, room, most).lines.map((line) => line.parts.map((part) => part.words).join('|'));

it.each([
  // "Go to " is 60 wide, the space at the end of a line needs no room
  ['Go to war', 50, ['Go to', 'war']],
  ['Go to war', 49, ['Go', 'to', 'war']],
  ['领取，奖励', 60, ['领取，', '奖励']],
  ['领取，奖励', 50, ['领', '取，', '奖励']],
  ['abcdefgh 1', 40, ['abcd', 'efgh', '1']],
  ['one\n\ntwo', Infinity, ['one', '', 'two']],
  // What belongs together stays so over a change of colour
  ['到[color=#f00]10[/color]%了', 40, ['到', '10|%', '了']],
])('breaks %j for %d pixels', (text, room, expected) => expect(lines(text, room)).toEqual(expected));

it.each([
  ['Go to war', 50, 2, ['Go to', 'war']],
  ['Go to war at dawn', 60, 2, ['Go to', 'war…']],
  ['Go to war', 49, 1, ['Go…']],
  ['领取，奖励，再来', 80, 1, ['领取…']],
  ['领取奖励，再来', 80, 1, ['领取奖…']],
  ['one\ntwo', 200, 1, ['one…']],
  ['one\ntwo', Infinity, 1, ['one…']],
])('ends %j for %d pixels after so many lines: %d', (text, room, most, expected) =>
  expect(lines(text, room, most)).toEqual(expected),
);

it('makes room for a picture, and centres the words on it', () => {
  const {
    lines: found,
    height,
    width,
  } = setLines(parseMarkup('Hi<img src="res/public/a.png" width="50" height="60"/><br>you'), setting, 20, Infinity);
  expect({ width, height }).toEqual({ width: 70, height: 64 + 26 });
  expect(found[0]!.base).toBeCloseTo(32 + 20 * 0.34);
});
