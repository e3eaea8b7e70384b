/*
 * Clicks on a pop-up and beside it, and counts the clicks that reach the root behind.
 */
import { expect, it } from 'vitest';
import { stage } from '../../src/engine';
import { show, tap } from '.';

it('a pop-up keeps taps on its paper from what lies behind, and lets those beside it through', async () => {
  const box = await show('ui://common/组件_通用提示弹窗');
  let behind = 0;
  const screen = box.root!;
  screen.opaque = true;
  screen.setClick(null, ({ target }) => {
    // Clicks on other views may arrive here too, so only those that hit the root itself count.
    if (target === screen) behind++;
  });
  const { x, y } = box.localToGlobal(0, 0);
  const click = (left: number, top: number): void => {
    stage.fingers.press(left, top);
    stage.fingers.release(left, top);
  };
  click(x + 30, y + 60);
  expect(behind).toBe(0);
  // 60 pixels above the upper edge, thus outside the box.
  click(x + 30, y - 60);
  expect(behind).toBe(1);
  await tap(box.tm('组件_通用_弹窗', '组件_通用_弹窗', '按钮_关闭'));
  expect(behind).toBe(1);
});
