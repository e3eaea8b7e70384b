/*
 * Tries the helpers of the kit on real views: taps, drags, typing, expected reports and the count
 * of leftovers. Each test calls `show` first, which also starts the recording of reports and
 * registers the cleanup that checks them.
 */
import { expect, it } from 'vitest';
import { complain } from '../../src/engine';
import { createObject } from '../../src/uikit';
import { advance, drag, expectReport, leftovers, show, tap, texts, type } from '.';

const BOX = 'ui://common/组件_通用提示弹窗';

it('taps what a player can tap, and says why it is out of reach', async () => {
  const box = await show(BOX);
  box.tm('组件_内容', '文本_提示内容').text = 'Call them back?';
  let clicks = 0;
  box.tm('按钮_确定').setClick(null, () => clicks++);
  await tap(box, '按钮_确定');
  expect(clicks).toBe(1);
  expect(texts(box)).toEqual(['提示', 'Call them back?', '确定']);

  await expect(tap(box, '按钮_取消')).rejects.toThrow('it is hidden');
  // This text is visible and uncovered, so the refusal comes from the last check, whether a hit at
  // its middle lands on it.
  await expect(tap(box.tm('组件_内容', '文本_提示内容'))).rejects.toThrow('it takes no taps');
  createObject('ui://common/组件_通用_弹窗')!.toCenterParent(box.root!);
  await expect(tap(box, '按钮_确定')).rejects.toThrow('lies under');
  // A refused tap throws before the finger is pressed, so the count stays at 1.
  expect(clicks).toBe(1);
});

it('drags and waits', async () => {
  const page = await show('ui://taskSocialTime/组件_任务_篇章任务');
  const list = page.tm('list');
  list.initVirtualList(page, (index, row) => void (row.tm('文本_任务要求').text = `Task ${index}`));
  list.numItems = 1000;
  expect(texts(list)).toContain('Task 0');
  const first = list.itemAt(0)!;
  // 300 ms by default make 9 steps of a frame each. Unlike a tap, a drag may start on an object
  // that takes no taps itself.
  await drag(first, { x: 320, y: -200 });
  await advance(3000);
  expect(texts(list)).not.toContain('Task 0');
  expect(list.firstInView).toBeGreaterThan(2);
});

it('writes into fields', async () => {
  const chooser = await show('ui://common/组件_数量选择_滑动条');
  // Letters arrive singly, each behind the text the field has by then: "x" is dropped, so "2"
  // follows "4".
  await type(chooser.tm('文本_数量'), '4x2');
  expect(chooser.tm('文本_数量').text).toBe('42');
});

it('takes reports that a test expects', async () => {
  await show(BOX);
  complain('No such picture: gold');
  // A failed search leaves the report in the list. The next line takes it out, or the cleanup of
  // `show` would fail the test.
  expect(() => expectReport('no such sound')).toThrow('No such picture: gold');
  expectReport('gold');
});

it('finds nothing left of views that come and go', async () => {
  const box = await show(BOX);
  const before = leftovers();
  for (let i = 0; i < 50; i++) {
    const other = createObject(BOX)!;
    other.toCenterParent(box.root!);
    other.tm('按钮_确定').fireClick();
    other.dispose();
  }
  expect(leftovers()).toEqual(before);
});
