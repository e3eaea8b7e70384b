/*
 * Checks both halves of `watchForNewRelease`: the tip that offers a reload when a file is gone,
 * and the wrapper that decides whether a script is asked for again. Both tests remove the event
 * listeners at the end. The set of files already told belongs to the module and outlives a test,
 * so file names used here count as known from then on.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { advance, tap } from '../../../tests/kit';
import { startGame } from '../../../tests/kit/game';
import { host } from '../../engine';
import { boot } from '../../framework/boot';
import { FWEventCenterEventType } from '../../framework/event/FWEventCenter';
import { FW } from '../../framework/FW';
import type { ViewAt } from '../../uikit';
import { Game } from '../Game';
import { watchForNewRelease } from './newRelease';

it('offers to load the game anew once for each file that is gone, and again to whoever waits for it', async () => {
  await startGame();
  watchForNewRelease();
  onTestFinished(() => FW.EventCenter.eventProxy.removeAll());
  const tell = (file: string): void => FW.EventCenter.eventProxy.dispatchEvent(FWEventCenterEventType.fileGone, file);
  const tips = FW.GameSceneMgr.netTipRoot.children;
  const before = tips.length;
  // The first event opens the tip, and the other two find it open. So three events for two files
  // add one tip, and 'older.json' isn't noted as told.
  for (const file of ['old.json', 'old.json', 'older.json']) tell(file);
  expect(tips.length).toBe(before + 1);
  const close = (): Promise<void> => {
    const tip = tips.at(-1) as ViewAt<'ui://common/组件_新版本提示'>;
    return tap(tip.tm('组件_通用_弹窗', '组件_通用_弹窗', '按钮_关闭'));
  };
  await close();
  tell('old.json');
  expect(tips.length).toBe(before);
  // While loading holds the player up, a file he has already refused is offered again.
  Game.CtrlMgr.CtrlLoading.showLoading('module');
  tell('old.json');
  expect(tips.length).toBe(before + 1);
  await close();
  Game.CtrlMgr.CtrlLoading.removeLoadingAll();
});

it('asks for a script again unless its server has it no more', async () => {
  await startGame();
  const asked: string[] = [];
  // Must come before `watchForNewRelease`, which keeps the `loadLib` it finds and puts its own in
  // that place.
  vi.stubGlobal('loadLib', (file: string) => asked.push(file));
  const { fetch } = host;
  watchForNewRelease();
  onTestFinished(() => {
    host.fetch = fetch;
    vi.unstubAllGlobals();
    FW.EventCenter.eventProxy.removeAll();
  });
  const ask = async (answer: typeof fetch): Promise<number> => {
    host.fetch = answer;
    boot.loadLib!('a.js');
    await advance(100);
    return asked.length;
  };
  const refuses = (): Promise<never> => Promise.reject(new TypeError('Failed to fetch'));
  const answers = (status: number) => async (): Promise<Response> => new Response(null, { status });
  // The first request goes out without a check (1). A failed fetch proves nothing, so the script
  // is asked for again (2); a 404 stops it (still 2), and a 200 lets it through (3).
  expect([await ask(refuses), await ask(refuses), await ask(answers(404)), await ask(answers(200))]).toEqual([1, 2, 2, 3]);
});
