/*
 * Drives the chooser as a player would, with taps, typing and a dragged knob, and checks where the
 * count ends. The callback is set before initData, so the first count is among those told.
 */
import { beforeEach, expect, it } from 'vitest';
import { drag, tap, type } from '../../../tests/kit';
import { enterGame, overCity } from '../../../tests/kit/game';
import type { ViewSelectCountSlider } from './ViewSelectCountSlider';

let chooser: ViewSelectCountSlider;
let told: number[];

beforeEach(async () => {
  await enterGame();
  chooser = overCity('ui://common/组件_数量选择_滑动条');
  told = [];
  chooser.setCallback({ changeCount: (count) => told.push(count) });
});

/**
 * Gives back a function, because the table of cases is built before there is a chooser.
 */
const press = (button: '按钮_加' | '按钮_减', times: number) => async (): Promise<void> => {
  for (let i = 0; i < times; i++) await tap(chooser, button);
};

const write = (words: string) => async (): Promise<void> => {
  const field = chooser.tm('文本_数量');
  field.text = '';
  await type(field, words);
  // Leaving the field writes the count back: after "x" it has to show 3 again.
  field.blur();
};

const slide = async (): Promise<void> => {
  const { x, y } = chooser.tm('滑动条').localToGlobal();
  // Drags the knob to the left of the slider's start, which has to end at the least count, 1.
  await drag(chooser.tm('滑动条', 'knob'), { x: x - 20, y: y + 10 });
};

it.each([
  { start: [0, 0], act: press('按钮_加', 1), ends: 0 },
  { start: [0, 0], act: write('5'), ends: 0 },
  { start: [3, 10], act: press('按钮_减', 3), ends: 1 },
  { start: [3, 10], act: press('按钮_加', 8), ends: 10 },
  { start: [3, 10], act: write('25'), ends: 10 },
  { start: [3, 10], act: write('0'), ends: 1 },
  { start: [3, 10], act: write('x'), ends: 3 },
  { start: [3, 10], act: slide, ends: 1 },
  { start: [20, 10], act: async () => {}, ends: 10 },
] as const)('begins with $start and ends with $ends', async ({ start: [count, most], act, ends }) => {
  chooser.initData(count, most);
  await act();
  // The count, the last one told, the slider and the field must all agree.
  expect([chooser.getSelectCount(), told.at(-1), chooser.tm('滑动条').value, chooser.tm('文本_数量').text]).toEqual([
    ends,
    ends,
    ends,
    String(ends),
  ]);
});

it('tells each step, also one that changes nothing', async () => {
  chooser.initData(9, 10);
  await press('按钮_加', 2)();
  // The 9 comes from initData, the first 10 from a step, the second from a step at the limit.
  expect(told).toEqual([9, 10, 10]);
});
