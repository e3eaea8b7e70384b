/*
 * Plays through the screens of a game whose tables were swapped for another operator's, and files
 * each fault under the screen where its text first turned up. The swap comes before the game is
 * entered, so that entering already reads the changed tables. What was found must equal `USUAL`
 * exactly, so a fault that stops coming fails the test too.
 */
import { expect, it, vi } from 'vitest';
import { faults } from '../../src/engine';
import { logSink } from '../../src/framework/base/log';
import { Root } from '../../src/uikit';
import { enterGame } from '../kit/game';
import { texts } from '../kit/texts';
import { pass, serveConsole, visitAll } from '../kit/tour';
import { useOperatorsTables } from './tables';

/** Milliseconds in which what floats over the last screen comes again. */
const ECHO = 5000;

/** Faults by their screens that come with our own tables, too: some are there only at another hour, or for whom the server knows. */
const USUAL = {
  'armies/monster': ['RefCache === 配置错误:flag 0'],
  'chat/translation': ['There is no 按钮_翻译左 to press'],
  'newGame/lost': ['There is no body_rect_switch1 to press'],
  'newGame/won': ['There is no body_rect_switch2 to press'],
  'shop/limited': ['The shop is closed at this hour'],
};

it('all screens of the tour stand with the tables of another operator', { timeout: 300_000 }, async () => {
  useOperatorsTables();
  const game = await enterGame('veteran');
  serveConsole(game);
  const found: Record<string, string[]> = {};
  const known = new Set<string>();
  let recent: string[] = [];
  const note = (fault: unknown): void => {
    const text = fault instanceof Error ? fault.message : String(fault);
    // A text counts once in the whole tour, so a fault that repeats on later screens stays only
    // with its first.
    if (!known.has(text)) recent.push(text);
    known.add(text);
  };
  vi.spyOn(faults, 'handle').mockImplementation(note);
  vi.spyOn(faults, 'complain').mockImplementation(note);
  // Taken before the spy replaces it; calling `logSink.write` from within the mock would call the
  // mock again.
  const { write } = logSink;
  vi.spyOn(logSink, 'write').mockImplementation((level, ...parts) => {
    if (parts.join(' ').includes('配置错误')) note(parts.join(' '));
    write.call(logSink, level, ...parts);
  });
  await visitAll((screen, failure) => {
    if (failure) note(failure);
    for (const words of [...texts(Root.instance), ...game.tips.splice(0)]) if (/undefined|NaN/.test(words)) note(words);
    if (recent.length) found[screen] = recent;
    recent = [];
  });
  await pass(ECHO);
  expect(recent).toEqual([]);
  expect(found).toEqual(USUAL);
});
