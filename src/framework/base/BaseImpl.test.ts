/*
 * Checks how BaseImpl finds its class name and where its log lines go. Both outlets of logSink are
 * replaced before each test, so that whatever is written lands in one shared list, in order. The
 * switches are statics that outlive a test, hence the reset afterwards.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { BaseImpl } from './BaseImpl';
import { logSink } from './log';

class Horse extends BaseImpl {
  static override readonly __cname: string = 'Horse';
}
class Foal extends Horse {}
class Nameless extends BaseImpl {}

const LEVELS = ['debug', 'log', 'info', 'warn', 'error', 'trace'] as const;
type Level = (typeof LEVELS)[number];
let lines: unknown[][];

beforeEach(() => {
  lines = [];
  vi.spyOn(logSink, 'write').mockImplementation((...line) => void lines.push(line));
  // The tag tells screen lines apart; the real method would pass them on to write.
  vi.spyOn(logSink, 'writeOnScreen').mockImplementation((text) => void lines.push(['screen', text]));
});

afterEach(() => {
  BaseImpl.showLog = true;
  BaseImpl.logEnable = false;
  vi.restoreAllMocks();
});

it('goes by the name of its nearest ancestor that has one', () => {
  expect(new Foal().className).toBe('Horse');
  expect(new Nameless().className).toBe('');
  // Foal inherits the static name, so only Nameless logs, while it is being constructed.
  expect(lines).toEqual([['error', '', 'className error', ['please setting __cname']]]);
});

it.each<{ switches: object; silent: Level[]; onScreen: Level[] }>([
  { switches: {}, silent: [], onScreen: [] },
  { switches: { logEnable: true }, silent: [], onScreen: ['debug', 'log', 'warn'] },
  { switches: { showLog: false }, silent: ['debug', 'log', 'info'], onScreen: [] },
  { switches: { showLog: false, logEnable: true }, silent: ['debug', 'log', 'info'], onScreen: ['warn'] },
])('writes its lines where $switches says', ({ switches, silent, onScreen }) => {
  Object.assign(BaseImpl, switches);
  const horse = new Horse();
  for (const level of LEVELS) horse[level](level, 1, 2);
  horse.assert(true, 'fine');
  horse.assert(false, 'lame', 3);
  const heard = LEVELS.filter((level) => !silent.includes(level));
  // The failed assertion calls the sink directly, so neither switch silences it or moves it to the
  // screen.
  expect(lines).toEqual([
    ...heard.map((level) => (onScreen.includes(level) ? ['screen', level] : [level, 'Horse', level, [1, 2]])),
    ['error', 'Assertion failed: Horselame', [3]],
  ]);
});
