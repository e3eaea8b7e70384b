/*
 * Opens the tip boxes in a running game, taps their parts by name and compares what is shown, what
 * the callbacks were given and whether a box is left open. A fresh game is entered before each
 * test, and `tips` then points to its `CtrlTip`. Several tests open the same box twice, first with
 * many options and then with few, because a pooled view could still carry words, sizes or heights
 * of its last use. `settled` is awaited where closing or layout has to finish before the result is
 * read.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { tap, texts } from '../../../../../tests/kit';
import { enterGame, open, panel, settled } from '../../../../../tests/kit/game';
import { FW } from '../../../../framework/FW';
import { EventCenterEventType } from '../../EventCenter';
import { Game } from '../../../Game';
import type { CtrlTip } from '../CtrlTip';
import { PanelTip } from './PanelTip';
import { PanelTip2 } from './PanelTip2';
import { PanelTip2Rich } from './PanelTip2Rich';
import { PanelTip3 } from './PanelTip3';
import { PanelTip4 } from './PanelTip4';

let tips: CtrlTip;
beforeEach(async () => {
  await enterGame();
  tips = Game.CtrlMgr.CtrlTip;
});

const isOpen = (): boolean => !FW.GamePanelMgr.isNoPanelNew(true);
/**
 * Names that lead from a box through its nested frame to the close button, spread into `tm`.
 */
const frame = ['组件_通用_弹窗', '组件_通用_弹窗', '按钮_关闭'] as const;

// An even number of ticks leaves the question on: two taps give `ShowTip` true again. The last
// case ticks but gives no answer, so no callback runs and the tick isn't kept.
it.each([
  { taps: ['按钮_勾选', '按钮_确定'], told: ['right 7 false open: false'], asksAgain: false },
  { taps: ['按钮_勾选', '按钮_勾选', '按钮_确定'], told: ['right 7 true open: false'], asksAgain: true },
  { taps: ['按钮_勾选', '按钮_取消'], told: ['left 8 false open: false'], asksAgain: false },
  { taps: ['按钮_勾选'], told: [], asksAgain: true },
] as const)('answers after $taps, and remembers whether to ask again', async ({ taps, told, asksAgain }) => {
  const log: string[] = [];
  // Reads the state at the moment of the callback, not after the test. "right 7 false open: false"
  // therefore proves that the choice was stored and the box closed before the callback ran.
  const note = (side: string) => (param: number) => void log.push(`${side} ${param} ${tips.ShowTip} open: ${isOpen()}`);
  const { com } = await open(PanelTip, {
    tip: 'Buy it?',
    isDouble: true,
    showCheckBox: true,
    rightCallback: note('right'),
    rightcallbackLeftParam: 7,
    leftCallback: note('left'),
    leftCallbackCaller: tips,
    leftcallbackLeftParam: 8,
  });
  for (const button of taps) await tap(com, button);
  // Where no answer was tapped the box is still open, and it is left by the close button of its
  // frame.
  if (isOpen()) await tap(com.tm(...frame));
  await settled();
  expect([log, tips.ShowTip, isOpen()]).toEqual([told, asksAgain, false]);
});

it('has its buttons on the screen however long the words are', async () => {
  // 26 characters 200 times make 5200, far more than fits on a screen.
  const { com } = await open(PanelTip, { tip: 'A line of a long message. '.repeat(200), isDouble: true });
  await settled();
  const content = com.tm('组件_内容');
  // The text may be higher than the area that holds it, but the box and its button have to stay
  // within 1000 pixels.
  expect([com.height < 1000, com.tm('按钮_确定').y < 1000, content.tm('文本_提示内容').height > content.height]).toEqual([
    true,
    true,
    true,
  ]);
  // The height that the area had with the long message. It is read before the box closes, since
  // the next opening may lay out the same view again.
  const short = content.height;
  await tips.hidePanelTip();
  const { com: again } = await open(PanelTip, { tip: 'Leave?', isDouble: true });
  await settled();
  expect(again.tm('组件_内容').height).toBeLessThan(short / 4);
});

it('shows its own words again after those of others', async () => {
  const question = { tip: 'Stay?', title: 'Rally', isDouble: true, isRich: true, btn1Text: 'Go', btn2Text: 'Stay' };
  // Only looks for the words that were given, in any order. The second opening is compared as an
  // exact list instead, so that one leftover such as "Now" fails it.
  expect(texts((await open(PanelTip, { ...question, showStatusLabel: true, statusLabelText: 'Now' })).com)).toEqual(
    expect.arrayContaining(['Rally', 'Go', 'Stay', 'Now']),
  );
  await tips.hidePanelTip();
  expect(texts((await open(PanelTip, { tip: 'Leave?', isDouble: true })).com)).toEqual(['提示', 'Leave?', '取消', '确定']);
});

// `words` are listed in the order in which the view holds them. Layout 5 has no right button: its
// left one is tapped, and `callbackRight` must stay silent.
it.each([
  { typeButton: 0, words: ['No', 'Yes'], right: '按钮_右' },
  { typeButton: 1, words: ['Yes'], right: '按钮_右' },
  { typeButton: 2, words: ['No', '50', 'Yes'], right: '按钮_右' },
  { typeButton: 3, words: ['No', 'Yes', '50'], right: '按钮_右图' },
  { typeButton: 4, words: ['No', '50', 'Yes', '50'], right: '按钮_右图' },
  { typeButton: 5, words: ['No', '50'], right: undefined },
] as const)('has the buttons of layout $typeButton, and no words of the last question', async ({ typeButton, words, right }) => {
  const answered = vi.fn();
  const price = { consumeLeft: 'diamond', leftConsume: 50 };
  const ask = { tip: 'Finish?', typeButton, typeTip: 0, callbackRight: answered, callbackRightParam: 3 } as const;
  // The price is given to every layout, but "50" is expected only in those that have a place for
  // it.
  const { com } = await open(PanelTip2, { ...ask, ...price, leftLabel: 'No', RightLabel: 'Yes' });
  expect(texts(com)).toEqual(['提示', 'Finish?', ...words]);
  await tap(com, right ?? '按钮_左图');
  await settled();
  expect(answered.mock.calls).toEqual(right ? [[3]] : []);
  // The second question gives neither labels nor price, so any of these three words could only
  // come from the first.
  expect(texts((await open(PanelTip2, ask)).com).filter((each) => ['No', 'Yes', '50'].includes(each))).toEqual([]);
});

it('asks before diamonds are spent until the player has had enough of it', async () => {
  const agreed = vi.fn();
  const question = { tip: 'Spend?', callback: agreed, isShowResourceBtn: true, resourceNum: 50, resourceIconKey: 'diamond' };
  // The callback is told whether the box was ticked: false in the first round, true in the second.
  for (const ticks of [false, true]) {
    const { com } = await open(PanelTip3, question);
    if (ticks) await tap(com, '按钮_通用_勾选');
    await tap(com, '资源按钮');
    await settled();
  }
  // With `isCheck` the box is skipped and the callback runs with true, which makes the third call.
  await tips.showPanelTip3({ ...question, isCheck: true });
  expect([agreed.mock.calls, isOpen()]).toEqual([[[false], [true], [true]], false]);
  await open(PanelTip3, question);
  // Closing by the event is no answer: the box goes, and the count of calls stays at 3.
  Game.dispatchEvent(EventCenterEventType.closeTip3);
  await settled();
  expect([agreed.mock.calls.length, isOpen()]).toEqual([3, false]);
});

it('can only be left by its button where the player must read it', async () => {
  const read = vi.fn();
  await open(PanelTip4, { tip: 'Read me' });
  // Without `isNotCanClose` the frame's button works. This also clears the screen for the box that
  // can't be left.
  await tap((await panel(PanelTip4)).com.tm(...frame));
  const { com } = await open(PanelTip4, { tip: 'Read me', isNotCanClose: true, callback: read });
  await tap({ x: 5, y: 5 });
  // `tap` refuses a part that is hidden, so the rejection shows that the close button is gone, not
  // just without effect.
  await expect(tap(com.tm(...frame))).rejects.toThrow('hidden');
  expect(isOpen()).toBe(true);
  await tap(com, '按钮_确定');
  expect([read.mock.calls.length, isOpen()]).toEqual([1, false]);
});

// The usual sizes are measured first, so the test doesn't depend on the numbers of the design. The
// third opening must give them again after 30 was set on the first text, and the second text must
// never change.
it('writes texts in sizes of their own, and others in those of the design', async () => {
  const sizes = ({ com }: PanelTip2Rich): number[] => [com.tm('文本_提示内容1').fontSize, com.tm('文本_提示内容2').fontSize];
  const usual = sizes(await open(PanelTip2Rich, { tip1: 'One', tip2: 'Two' }));
  await FW.GamePanelMgr.removeAllGamePanel();
  const large = await open(PanelTip2Rich, { tip1: 'One', tip2: 'Two', tip1FontSize: 30 });
  expect(sizes(large)).toEqual([30, usual[1]]);
  await large.closePanel();
  expect(sizes(await open(PanelTip2Rich, { tip1: 'One', tip2: 'Two' }))).toEqual(usual);
});
