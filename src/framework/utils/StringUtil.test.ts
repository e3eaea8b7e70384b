/*
 * Checks that values go in unread, so an inserted `{1}` or `$&` stays as it is, and that markup
 * loses its opening brackets.
 */
import { expect, it } from 'vitest';
import { StringUtil } from './StringUtil';

it('fills places with values as they are', () => {
  expect(StringUtil.format('{1} and {0}, {1}, {2}', '{1} $&', 0)).toBe('0 and {1} $&, 0, {2}');
  expect(StringUtil.formatS('%s: %s, %s', ['%s $&', 0])).toBe('%s $&: 0, %s');
});

it('keeps the words of players from being markup', () => {
  expect(StringUtil.handleSpecialStr('[color=red]<img src="x"/>')).not.toMatch(/[[<]/);
});
