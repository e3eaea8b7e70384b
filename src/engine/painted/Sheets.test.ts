/*
 * Checks which textures `Sheets` keeps once no picture shows them, and which it destroys. Canvas
 * and renderer are stubs and the pictures have no painter, so nothing is drawn and only the
 * counting of users and the order of waiting matter. Both tests take a thousand sheets before
 * giving any back, which keeps `take` from reusing a waiting one.
 */
import { DOMAdapter } from 'pixi.js';
import type { ICanvas, Renderer } from 'pixi.js';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Painted } from './Painted';
import { Sheets } from './Sheets';
import type { Sheet } from './Sheets';

const adapter = DOMAdapter.get();

beforeEach(() => {
  const context = { setTransform: vi.fn(), clearRect: vi.fn() };
  DOMAdapter.set({ ...adapter, createCanvas: () => ({ getContext: () => context }) as unknown as ICanvas });
});

afterEach(() => DOMAdapter.set(adapter));

function painted(width = 10): Painted {
  const picture = new Painted();
  picture.show('', 0, 0, width, 10);
  return picture;
}

it('keeps what was shown last, and only so much of it', () => {
  const sheets = new Sheets({ texture: { initSource: vi.fn() } } as unknown as Renderer, false);
  // A side of 10 pixels grows to 16, so a sheet has 16 * 16 * 4 = 1024 bytes. A thousand stay far
  // below the limit in bytes; it is the limit of 600 sheets that pushes out the oldest.
  const shown = Array.from({ length: 1000 }, (_, i) => sheets.take(`text ${i}`, painted(), 1));
  for (const sheet of shown) sheets.giveBack(sheet);

  const kept = shown.filter(({ texture }) => !texture.destroyed);
  expect(kept.length).toBeGreaterThan(100);
  expect(kept.length).toBeLessThan(1000);
  expect(kept).toEqual(shown.slice(-kept.length));
  expect(sheets.take('text 999', painted(), 1)).toBe(shown.at(-1));
});

it('leaves the texture alone that a picture goes on with, when its former one pushes out the oldest', () => {
  const sheets = new Sheets({ texture: { initSource: vi.fn() } } as unknown as Renderer, false);
  const picture = painted();
  // `take` doesn't set the picture's sheet itself, but reads it to know which one to give back.
  picture.sheet = sheets.take('former', picture, 1);
  const shown = Array.from({ length: 1000 }, (_, i) => sheets.take(`text ${i}`, painted(), 1));
  for (const sheet of shown) sheets.giveBack(sheet);

  const oldest = shown.findIndex(({ texture }) => !texture.destroyed);
  // Exactly as many wait as may. The wanted sheet has to leave the waiting ones before the former
  // joins them; the other way round, the former would push out this very sheet as the oldest.
  const next: Sheet = sheets.take(`text ${oldest}`, picture, 1);
  expect(next).toBe(shown[oldest]);
  expect(next.texture.destroyed).toBe(false);
  expect(next.users).toBe(1);
});
