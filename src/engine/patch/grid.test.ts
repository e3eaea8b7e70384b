/*
 * Lays the lines of a patch 120 wide and 40 high under different looks, and compares them as texts
 * of `place:share` pairs. `layGrid` returns nothing: its result is read from the shared `across`
 * and `down` right after the call.
 */
import { Rectangle, Texture, TextureSource } from 'pixi.js';
import { expect, it } from 'vitest';
import { across, down, layGrid } from './grid';
import type { Lines } from './grid';
import { Patch } from './Patch';

/** A picture of 60 x 40 of which the atlas keeps 30 x 10. */
const trimmed = new Texture({
  source: new TextureSource({ width: 100, height: 100 }),
  orig: new Rectangle(0, 0, 60, 40),
  frame: new Rectangle(0, 0, 30, 10),
  trim: new Rectangle(15, 20, 30, 10),
});
const bordered = { width: 60, height: 40, borders: { left: 20, top: 10, right: 10, bottom: 10 } };

const tell = ({ count, places, shares }: Lines): string =>
  Array.from({ length: count }, (_, i) => `${+places[i]!.toFixed(2)}:${+shares[i]!.toFixed(2)}`).join(' ');

// Borders of 20 and 10 don't fit into a width of 15, so they shrink by 15 / 30 to 10 and 5. A
// window ending at 65 cuts the middle, from 20 to 110, halfway: at share 0.33 + 0.5 / 2 = 0.58.
it.each<[string, Partial<Patch>, string, string]>([
  ['a whole picture', {}, '0:0 120:1', '0:0 40:1'],
  ['a part of it', { window: { left: 30, top: -10, right: 60, bottom: 10 } }, '30:0.25 60:0.5', '0:0 10:0.25'],
  ['nothing outside its window', { window: { left: 200, top: 0, right: 300, bottom: 40 } }, '120:1 120:1', '0:0 40:1'],
  ['what an atlas has kept', { texture: trimmed }, '30:0 90:1', '20:0 30:1'],
  ['borders that stay as they are', { bordered }, '0:0 20:0.33 110:0.83 120:1', '0:0 10:0.25 30:0.75 40:1'],
  ['borders made smaller', { bordered, right: 15 }, '0:0 10:0.33 10:0.83 15:1', '0:0 5:0.25 35:0.75 40:1'],
  [
    'a part with borders',
    { bordered, window: { left: 0, top: 0, right: 65, bottom: 40 } },
    '0:0 20:0.33 65:0.58 65:0.58',
    '0:0 10:0.25 30:0.75 40:1',
  ],
])('draws %s', (_, looks, columns, lines) => {
  layGrid(Object.assign(new Patch(), { right: 120, bottom: 40 }, looks));
  expect([tell(across), tell(down)]).toEqual([columns, lines]);
});
