/*
 * Packs three real drawings with `packAtlas` into a temporary folder, then checks the sheets' data
 * and the pixels of the first image. The folder is made before the test and removed after it.
 */
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';
import sharp from 'sharp';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { packAtlas } from './atlas';

let folder: string;
beforeAll(async () => void (folder = await mkdtemp(path.join(tmpdir(), 'atlas-'))));
afterAll(() => rm(folder, { recursive: true }));

it('packs pictures with their edges repeated, and keeps apart what is stored differently', async () => {
  const skin = (name: string) => ({ name: `skins/${name}`, file: `assets/ui/skins/${name}.svg`, scale: 2 });
  const sheets = await packAtlas(
    'shop1',
    [skin('panel.screen'), skin('row.even'), { name: 'icons/gold', file: 'assets/ui/icons/gold.svg', scale: 1, quality: 90 }],
    folder,
  );
  // Scale and quality decide which pictures share an image: both skins have scale 2 and no
  // quality, the icon has scale 1 and quality 90.
  expect(sheets.map(({ file, meta, frames }) => [file, meta.scale, Object.keys(frames).toSorted()])).toEqual([
    ['shop1_atlas0.webp', 2, ['skins/panel.screen', 'skins/row.even']],
    ['shop1_atlas1.webp', 1, ['icons/gold']],
  ]);
  expect(sheets[1]!.frames['icons/gold']!.frame).toMatchObject({ w: 64, h: 64 });

  // A skin without transparent edges, so that a missing repeat would show
  const { x, y, w, h } = sheets[0]!.frames['skins/panel.screen']!.frame;
  const image = sharp(path.join(folder, sheets[0]!.file)).ensureAlpha();
  const { data, info } = await image.raw().toBuffer({ resolveWithObject: true });
  const pixel = (left: number, top: number): number => data.readUInt32LE((top * info.width + left) * 4);
  // Zero is a fully clear pixel, like the sheet's unfilled ground, and would make the comparisons
  // below pass without any repeat.
  expect(pixel(x, y)).not.toBe(0);
  // The edge reaches 3 pixels out, half the gap of 6: `x - 3` is its outermost column on the left,
  // `x + w + 2` on the right.
  expect(pixel(x - 3, y - 3)).toBe(pixel(x, y));
  expect(pixel(x + w + 2, y + h + 2)).toBe(pixel(x + w - 1, y + h - 1));
  expect(pixel(x + 5, y + h + 2)).toBe(pixel(x + 5, y + h - 1));
});
