/*
 * Builds progress bars and sliders from small designs and checks what a player would see: the
 * title's words, the fill amount and the knob's place on the stage. Tests set values in code,
 * advance the clock by hand for tweens and send finger events through the stage. Each test has a
 * new root, whose disposal afterwards ends the test's components too.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { block, child, design, row } from '../../../tests/kit/design';
import type { Designed } from '../../../tests/kit/design';
import { clock, stage } from '../../engine';
import { createComponent } from '../create';
import type { FillData, ProgressData, SliderData } from '../format';
import '../kinds';
import { Root } from '../Root';
import { services } from '../services';
import type { Picture } from './Picture';
import type { ProgressBar } from './ProgressBar';
import type { Slider } from './Slider';

let root: Root;
beforeEach(() => {
  root = new Root();
});
afterEach(() => root.dispose());

const EDGES = { left: 0, top: 0, right: 0, bottom: 0 };

/** 200 x 20, with a title over it. */
function bar<T>(as: ProgressData | SliderData, fill?: FillData['way'], more: Designed[] = []): T {
  const pieces = [
    child({ kind: 'picture', name: 'fill', fill: fill && { way: fill } }, { pin: EDGES }),
    child({ kind: 'text', name: 'title' }, { pin: EDGES }),
    ...more,
  ];
  return root.addChild(createComponent(design(row(pieces, { width: 200, height: 20 }), { as }))!) as T;
}

const shown = (of: ProgressBar | Slider) => [of.getChild('title')!.text, (of.getChild('fill') as Picture).fillAmount];

describe('progress bar', () => {
  // The maximum is 100 unless set. Amounts in the title are rounded but not limited, so 250.5
  // gives 251/100, while percentages and the fill stop at 0 and at the maximum.
  it.each([
    { title: undefined, value: 33.45, words: '33%' },
    { title: undefined, value: 250, words: '100%' },
    { title: undefined, value: -5, words: '0%' },
    { title: 'valueAndMax', value: 250.5, words: '251/100' },
    { title: 'value', value: 7.4, words: '7' },
    { title: 'max', value: 7, words: '100' },
  ] as const)('writes $words for $value as $title', ({ title, value, words }) => {
    const com = bar<ProgressBar>({ kind: 'progress', title });
    com.value = value;
    expect(shown(com)).toEqual([words, Math.min(Math.max(value / 100, 0), 1)]);
  });

  it('never draws an empty circle, and does nothing for the same value until the maximum changes', () => {
    const com = bar<ProgressBar>({ kind: 'progress', value: 50 }, 'radial');
    com.value = 0;
    expect(shown(com)).toEqual(['0%', 0.01]);
    // Words from outside act as a probe: if they are still there after the assignment, the bar has
    // written nothing.
    com.getChild('title')!.text = 'by code';
    com.value = 0;
    expect(shown(com)[0]).toBe('by code');
    com.max = 200;
    com.getChild('title')!.text = 'by code';
    com.value = 0;
    expect(shown(com)[0]).toBe('0%');
    com.max = 0;
    expect(shown(com)).toEqual(['0%', 0.01]);
  });

  it('moves to a value until another one is given', () => {
    const com = bar<ProgressBar>({ kind: 'progress' });
    const ends: string[] = [];
    com.tweenValue(100, 100, { done: () => ends.push('first') });
    clock.advance(40);
    expect(shown(com)).toEqual(['40%', 0.4]);
    // A value set in between ends the move: 100 ms later it is still 10, and the first completion
    // hasn't run.
    com.value = 10;
    clock.advance(100);
    expect([com.value, ends]).toEqual([10, []]);
    com.tweenValue(100, 100, { done: () => ends.push('second') });
    clock.advance(100);
    expect([com.value, ends]).toEqual([100, ['second']]);
  });

  describe('for amounts of any size', () => {
    // Taken while the suite is collected, before a hook puts in the fakes, because the services
    // object is shared.
    const { quotient, shortAmount } = services;
    beforeEach(() => Object.assign(services, { quotient: () => 0.29, shortAmount: (amount: number) => `~${amount}` }));
    afterEach(() => Object.assign(services, { quotient, shortAmount }));

    // The fake quotient of 0.29 shows which way was taken: a maximum of 100000000 is drawn as 29
    // of 100, while 99999999 keeps its own numbers. The title gets the full amounts both times.
    it.each([
      { max: '100000000', value: 29_000_000n, drawn: [29, 100] },
      { max: 99_999_999, value: '1', drawn: [1, 99_999_999] },
    ])('shows $value of $max', ({ max, value, drawn }) => {
      const com = bar<ProgressBar>({ kind: 'progress' });
      com.setUseMax(max);
      com.setUseValue(value);
      expect([com.value, com.max, shown(com)[0]]).toEqual([...drawn, `~${value}/~${max}`]);
    });
  });
});

describe('slider', () => {
  const changes: number[] = [];
  // With 200 pixels for 0 to 10, one unit is 20 pixels, and the knob's middle lies at 100 + 20 *
  // value on the stage.
  const slider = (as: Partial<SliderData> = {}) => {
    const com = bar<Slider>({ kind: 'slider', max: 10, whole: true, ...as }, undefined, [
      block(20, 20, { pin: { left: -10, top: 0 } }, { name: 'knob' }),
    ]);
    com.setXY(100, 100);
    changes.length = 0;
    com.on('change', null, () => void changes.push(com.value));
    return com;
  };

  it('stays within what may be chosen, also where the limits cross', () => {
    const com = slider();
    com.setUseMin(2);
    com.setUseMax(8);
    const values = [-1, 20, 5.4].map((value) => {
      com.value = value;
      return com.value;
    });
    // Now the minimum of 2 lies above the maximum of 1, and the maximum wins. None of these
    // changes by code is reported.
    com.setUseMax(1);
    expect([...values, com.value, changes]).toEqual([2, 8, 5, 1, []]);
  });

  it('follows the finger wherever it goes, and tells only what the player changes', () => {
    const com = slider({ value: 2 });
    const knob = com.getChild('knob')!;
    const place = () => knob.localToGlobal(10, 10).x;
    expect(place()).toBe(140);
    stage.fingers.press(145, 110); // 5 beside the middle of the knob
    stage.fingers.move(205, 600);
    // The 5 pixels between finger and knob are kept: moving by 60 pixels adds 3 units, so 2
    // becomes 5 and the knob stands at 200, not 205.
    expect([com.value, place()]).toEqual([5, 200]);
    stage.fingers.move(900, 600);
    stage.fingers.release(900, 600);
    stage.fingers.move(100, 110);
    expect([com.value, place(), changes]).toEqual([10, 300, [5, 10]]);
    // A press away from the knob takes the value at that place: (160 - 100) / 20 = 3. Removal then
    // ends the drag, so the move to 300 changes nothing.
    stage.fingers.press(160, 110);
    com.removeFromParent();
    stage.fingers.move(300, 110);
    com.value = -1;
    expect([com.value, changes]).toEqual([0, [5, 10, 3]]);
    stage.fingers.release(300, 110);
  });

  it('keeps its knob in place when it becomes wider', () => {
    const com = slider({ value: 5 });
    com.width = 400;
    // Half of 400 pixels, counted from 100.
    expect(com.getChild('knob')!.localToGlobal(10, 10).x).toBe(300);
  });
});
