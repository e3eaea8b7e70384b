/*
 * Shows one dialog and moves its text about, checking that `hiddenWords` answers nothing while all
 * can be read and otherwise a single line naming the words and what hides them. Each move starts
 * from the place the text had at first, so one cause is tested at a time.
 */
import { expect, it } from 'vitest';
import { hiddenWords } from '../../boot/gallery/hiddenWords';
import { services } from '../../src/uikit';
import { show } from '.';

it('finds words under others, under a skin, under the notch and over the edge of the screen', async () => {
  const box = await show('ui://common/组件_通用提示弹窗');
  const [words, button] = [box.tm('文本_状态描述'), box.tm('按钮_确定')];
  box.tmc('状态描述').isOn = true;
  words.text = 'The walls of your city are as high as they can be for now, commander';
  expect(hiddenWords(box)).toEqual([]);

  const { x, y } = words;
  words.setXY(x, button.y + 20);
  expect(hiddenWords(box)).toEqual([expect.stringMatching(/^"The walls.* lies under the skin button.primary/)]);

  words.setXY(x - 200, y);
  expect(hiddenWords(box)).toEqual([expect.stringMatching(/^"The walls.* reaches over the edge of the screen$/)]);

  const { notchHeight } = services;
  services.notchHeight = () => 54;
  // Stage height 20 lies within the 54 that the notch now takes.
  words.setXY(x, box.globalToLocal(0, 20).y);
  expect(hiddenWords(box)).toEqual([expect.stringMatching(/^"The walls.* lies under the notch$/)]);
  services.notchHeight = notchHeight;

  // Here the roles change: the moved text is the cover, and the title is what gets reported.
  const title = box.tm('组件_通用_弹窗', 'title').localToGlobal();
  words.setXY(x, box.globalToLocal(title.x, title.y).y);
  expect(hiddenWords(box)).toEqual([expect.stringMatching(/ lies under "The walls/)]);
});
