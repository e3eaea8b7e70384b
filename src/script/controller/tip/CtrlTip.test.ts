import { beforeEach, expect, it, vi } from 'vitest';
import { advance, tap, texts } from '../../../../tests/kit';
import { open, startGame } from '../../../../tests/kit/game';
import { clock } from '../../../engine';
import { FW } from '../../../framework/FW';
import { NetSocket } from '../../../framework/net/NetSocket';
import { Game } from '../../Game';
import type { CtrlTip } from './CtrlTip';
import { PanelBeforeLoginTip } from './PanelBeforeLoginTip';
import { PanelTip } from './boxes/PanelTip';

let tips: CtrlTip;
beforeEach(async () => {
  await startGame();
  tips = Game.CtrlMgr.CtrlTip;
});

const toasts = (): string[] => FW.GameSceneMgr.topRoot.children.flatMap((toast) => texts(toast));

it('shows toasts for a while, each a little after the one before', async () => {
  for (const text of ['a', 'b', 'c']) void tips.showTip(text);
  const start = clock.now;
  const counts: number[] = [];
  for (const time of [20, 280, 320, 1280, 1320, 1580, 1640]) {
    await advance(start + time - clock.now);
    counts.push(FW.GameSceneMgr.topRoot.numChildren);
    if (time === 320) expect(toasts()).toEqual(['a', 'b', 'c']);
  }
  expect(counts).toEqual([1, 1, 3, 3, 2, 2, 0]);
});

it('shows why the server has refused a request, in the language of the player', async () => {
  FW.tmLanguageTranslateServer = { 钻石不足: 'Not enough diamonds' };
  tips.onInitGame();
  NetSocket.msgEventProxy.dispatchEvent('errorTips', { content: '钻石不足' });
  await advance(50);
  expect(toasts()).toEqual(['Not enough diamonds']);
});

it('reads markup only where it is its own', async () => {
  for (const isOwn of [true, false]) void tips.showTip('[color=red]a[/color]', isOwn);
  await advance(320);
  expect(toasts()).toEqual(['a', '[color=red]a[/color]']);
});

it('shows nothing that is no text', async () => {
  const warn = vi.spyOn(tips, 'warn').mockReturnValue();
  for (const text of [undefined, '', 5]) await tips.showTip(text as string);
  expect([toasts(), warn.mock.calls.length]).toEqual([[], 1]);
});

it.each([
  { first: '按钮_确定', calls: 1 },
  { first: '按钮_取消', calls: 0 },
] as const)('takes the first answer to a question, $first, and no second one while the box waits to close', async (answer) => {
  const rightCallback = vi.fn();
  const { com } = await open(PanelTip, { tip: 'Buy it?', isDouble: true, rightCallback });
  const busy = FW.GamePanelMgr.taskQueue.queue(null, () => FW.Task.delay(500));
  await tap(com, answer.first);
  await tap(com, '按钮_确定');
  await advance(600);
  await busy;
  expect([rightCallback.mock.calls.length, FW.GamePanelMgr.isNoPanelNew(true)]).toEqual([answer.calls, true]);
});

// ---- The box before the login ----

it('keeps the box open whose button does something, and runs that with each tap', async () => {
  const callback = vi.fn();
  const { com } = await open(PanelBeforeLoginTip, { backTouch: false, callback, tip: 'Update!', btnText: 'Go' });
  expect(texts(com)).toEqual(expect.arrayContaining(['Update!', 'Go']));
  await tap({ x: 5, y: 5 });
  await tap(com, '按钮_确定');
  await tap(com, '按钮_确定');
  expect([callback.mock.calls.length, FW.GamePanelMgr.isNoPanel(true)]).toEqual([2, false]);
});

it('shows its own words again after those of others', async () => {
  const first = await open(PanelBeforeLoginTip, { isRich: true, tip: 'Until {time}', time: 'Monday', btnText: 'Go' });
  expect(texts(first.com)).toContain('Until Monday');
  await tap(first.com, '按钮_确定');
  const { com } = await open(PanelBeforeLoginTip, { isRich: true, time: 'Tuesday', showStatusLabel: '账号已被封' });
  expect(texts(com)).toEqual(expect.arrayContaining(['此账号已被封禁。\n解封时间：Tuesday', '确定']));
});
