/*
 * Scrolls through a virtual list and measures the frames. The page is built once; after that
 * frameOf gets the stage, a step that scrolls and moves the clock on, and the scale of a phone.
 * The result is held against a fixed 16.7 milliseconds, not a second implementation.
 */
import { addAllPackages } from '../../../boot/packages';
import { clock, stage } from '../../../src/engine';
import { Root, createObject } from '../../../src/uikit';
import { frameOf } from '../measure';
import type { Measure } from '../measure';

/** Pixels a frame, as after a strong flick. */
const SPEED = 60;
/** Pixels to a design pixel on a screen 1080 wide. */
const PHONE = 1080 / 640;

export const measure: Measure = {
  name: 'Scrolling a list of 10,000 rows, within a frame at 60 Hz on a phone',
  aim: 1,
  raw: 1000 / 60,
  slowed: 4,

  async ours() {
    await addAllPackages();
    const page = createObject('ui://taskSocialTime/组件_任务_篇章任务')!;
    new Root().addChild(page);
    const list = page.tm('list');
    list.setVirtual();
    list.itemRenderer = (index, row) => {
      row.tm('文本_任务要求').text = `(${index % 7}/7) Upgrade the castle to level ${index}`;
    };
    // Set last, when the list is virtual and knows how to fill a row.
    list.numItems = 10_000;
    const scroll = (): void => {
      list.scrollPane!.scrollY += SPEED;
      clock.advance(16);
    };
    return frameOf(stage.root, scroll, PHONE);
  },
};
