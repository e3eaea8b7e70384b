/*
 * Checks helps from their tagged text to the lines on the screen: server times on the player's
 * clock, tables without untagged hours, the panel that a key opens, and scrolling. The panel tests
 * enter the game and put their own rows into RefHelp, so they don't hang on real texts.
 */
import { readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { drag, tap, texts } from '../../../../../tests/kit';
import { enterGame, panel, settled, startGame } from '../../../../../tests/kit/game';
import { useTables } from '../../../../../tests/kit/tables';
import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import { localTimes } from './localTimes';
import { PanelShowHelp } from './PanelShowHelp';
import { PanelShowHelp1 } from './PanelShowHelp1';
import { PanelShowHelp2 } from './PanelShowHelp2';

// The cases cross midnight both ways: Sunday 23:00 becomes Monday 00:00, so day 7 wraps to 1, and
// Monday 0:30 becomes Sunday 23:30. With words between day and time, the two are replaced
// separately. An empty tag has no digits, so it stays as it is.
it.each([
  { hoursAhead: 0, text: 'At <time>08:05</time>', shown: 'At 08:05' },
  { hoursAhead: -2, text: '<week>1</week><time>20:00</time>', shown: '周一&nbsp;18:00' },
  { hoursAhead: 1, text: '<week>7</week><time>23:00</time>!', shown: '周一&nbsp;00:00!' },
  { hoursAhead: -1, text: '<week>1</week> and <time>0:30</time>', shown: '周日&nbsp; and 23:30' },
  { hoursAhead: 0, text: '<week></week>', shown: '<week></week>' },
])('shows $text as $shown $hoursAhead hours ahead of the server', async ({ hoursAhead, text, shown }) => {
  await startGame();
  // Derives the server's zone from that of the machine, so the cases hold wherever they run. At
  // UTC+8 the offset is -480 minutes, which gives 8; for a player 2 hours behind, 8 + 2 puts the
  // server at 10.
  Game.ModelMgr.ModelTime.serverTimeZone = -new Date(Date.now()).getTimezoneOffset() / 60 - hoursAhead;
  expect(localTimes(text)).toBe(shown);
});

it.each(['help', 'activityCalendar'])('has hours and days of the table %s read by the clock of the player', (table) => {
  // Tagged hours and days are cut out first, so whatever the pattern still finds would be shown to
  // players unconverted.
  const unmarked = readFileSync(`data/tables/${table}.json`, 'utf8').replaceAll(/<(time|week)>.*?<\/\1>/g, '');
  expect(
    unmarked.match(/\d:\d\d|midnight|o'clock|in the morning|(Mon|Tues|Wednes|Thurs|Fri|Satur|Sun)day|周[一二三四五六日]|零点/g),
  ).toBeNull();
});

it('explains by a key: in a few lines, in longer ones, or in sections', async () => {
  await enterGame();
  const help = (key: string, text: string, type = 0) => ({ key, name: key, text, type });
  // 'long' and 'rules' share type 1, so the type alone can't tell their panels apart; the text of
  // 'rules' has section marks.
  useTables({
    RefHelp: [
      help('short', 'A<br/><ps>B'),
      help('long', 'C', 1),
      help('rules', 'Unseen<ul/>When<li/>Today<li/>Tomorrow<ul/>How<li/>Slowly', 1),
    ],
  });
  const shown: string[][] = [];
  for (const [key, kind] of [
    ['short', PanelShowHelp],
    ['long', PanelShowHelp1],
    ['rules', PanelShowHelp2],
  ] as const) {
    await Game.CtrlMgr.CtrlTip.showPanelShowHelpByKey(key);
    const { com } = await panel<PanelShowHelp | PanelShowHelp2>(kind);
    shown.push(texts(com));
    // Takes the button for going back where a panel has none to confirm.
    await tap(com.getChild('按钮_确定') ?? com.getChild('按钮_返回')!);
    await settled();
    // Proves for each kind that its button closes it, and leaves the screen empty for the next
    // round.
    expect(FW.GamePanelMgr.isNoPanel()).toBe(true);
  }
  // 'Unseen' is missing, as it stands before the first section, and the indent arrives as two
  // non-breaking spaces.
  expect(shown).toEqual([
    ['short', 'A\n\u00A0\u00A0B', '确定'],
    ['long', 'C', '确定'],
    ['rules', 'When', 'Today', 'Tomorrow', 'How', 'Slowly', '确定'],
  ]);
});

it('scrolls what is longer than the screen', async () => {
  await enterGame();
  const lines = Array.from({ length: 60 }, (_, i) => `Line ${i}`);
  useTables({ RefHelp: [{ key: 'long', name: 'Long', text: lines.join('<br/>') }] });
  await Game.CtrlMgr.CtrlTip.showPanelShowHelpByKey('long');
  const { com } = await panel(PanelShowHelp);
  const list = com.tm('list');
  // The finger moves 400 pixels up, which brings later lines into view.
  await drag({ x: 320, y: 700 }, { x: 320, y: 300 });
  expect(list.scrollPane!.place).toBeGreaterThan(0);
  // The window stays lower than the screen, so the list has to scroll instead of growing with its
  // 60 lines.
  expect(com.height).toBeLessThan(FW.GameSceneMgr.getGRoot().height);
});
