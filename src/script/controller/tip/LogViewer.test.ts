/*
 * Drives the log viewer through the log sink and its own buttons. Both cases open it by the switch
 * in `FW`, write lines, then read back the text and page fields.
 */
import { expect, it, onTestFinished } from 'vitest';
import { tap, type } from '../../../../tests/kit';
import { startGame } from '../../../../tests/kit/game';
import { logSink } from '../../../framework/base/log';
import { FW } from '../../../framework/FW';
import type { ViewAt } from '../../../uikit';
import { Game } from '../../Game';

/** Lines a page. */
const PAGE = 40;

async function openViewer(): Promise<ViewAt<'ui://commonAhead/组件_日志'>> {
  await startGame();
  FW.isShowViewLog = true;
  onTestFinished(() => void (FW.isShowViewLog = false));
  Game.CtrlMgr.CtrlTip.initShowViewLog();
  const layer = FW.GameSceneMgr.getGRoot().children.at(-1) as ViewAt<'ui://commonAhead/组件_日志'>;
  return layer.getChildAt(0) as typeof layer;
}

it('shows what is logged, and collects it while it is hidden', async () => {
  const view = await openViewer();
  // A list replaces what follows it, so `unseen` is dropped after `c`. In the second line `{}`
  // ends the words at once.
  logSink.write('warn', 'a', 1, ['b', 'c'], 'unseen');
  FW.isShowViewLog = false;
  Game.CtrlMgr.CtrlTip.initShowViewLog();
  expect(view.parent!.visible).toBe(false);
  logSink.write('log', undefined, {}, 'unseen');
  FW.isShowViewLog = true;
  Game.CtrlMgr.CtrlTip.initShowViewLog();
  expect([view.parent!.visible, view.tm('记录', 'msg').text]).toEqual([true, '警告:a 1 b c\nundefined']);
});

it('goes on to the newest page, unless the tester reads another one', async () => {
  const view = await openViewer();
  const write = (count: number): void => {
    for (let i = 0; i < count; i++) logSink.write('log', `line ${i}`);
  };
  const place = (): string[] => [view.tm('page').text, view.tm('pageAll').text];
  write(PAGE + 1);
  expect([place(), view.tm('记录', 'msg').text]).toEqual([['1', '2'], `line ${PAGE}`]);
  await tap(view, 'lookLast');
  write(2 * PAGE);
  // 121 lines make four pages, and page 0 stays because it wasn't the last.
  expect(place()).toEqual(['0', '4']);
  await type(view.tm('page'), '2');
  // 02
  await tap(view, 'lookNext');
  await tap(view, 'lookNext');
  // 2 + 1 gives 3; the second tap is held there.
  expect(place()).toEqual(['3', '4']);
  // An empty field parses to NaN, so the step counts from page 3.
  view.tm('page').text = '';
  await tap(view, 'lookLast');
  expect(place()).toEqual(['2', '4']);
});
