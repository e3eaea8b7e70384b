import { mkdir } from 'node:fs/promises';
import path from 'node:path';
import { write } from '../build/made';
import { root } from '../paths';
import type { Art } from './art';
import { packAtlas } from './atlas';

/** Pixels to a design pixel, by what stands before the slash in a picture's name. The others are small, or come in atlases. */
const SCALES: Readonly<Record<string, number>> = {
  heads: 0.08,
  halves: 0.08,
  cards: 0.08,
  banners: 0.08,
  backdrops: 0.08,
  goods: 0.2,
  flags: 0.2,
};
const QUALITY = 50;

const cache = path.join(root, 'build/cache/sketches');

/**
 * Draws the large pictures of the look once more in a few pixels, which stand in for them until they have come. Answers where
 * each file lies, by its name in `res/public`; the first one leads to the others.
 */
export async function sketches(art: ReadonlyMap<string, Art>): Promise<Map<string, string>> {
  const pictures = [...art].flatMap(([name, { file, corner, scale: full }]) => {
    const scale = SCALES[name.split('/')[0]!];
    return scale ? [{ name: `sketches/${name}`, file, corner, scale, quality: QUALITY, full }] : [];
  });
  await mkdir(cache, { recursive: true });
  const sheets = await packAtlas('sketches', pictures, cache);
  const sizes = new Map(pictures.map(({ full, name, scale }) => [name, full / scale]));
  const lists = sheets.map((_, i) => `sketches${i || ''}.atlas`);
  const files = new Map<string, string>();
  for (const [i, { file, frames, meta }] of sheets.entries()) {
    // Each counts as large as its picture, so that nothing moves when that comes
    const sized = Object.entries(frames).map(([name, frame]) => {
      const { w, h } = frame.frame;
      const larger = sizes.get(name)!;
      return [name, { ...frame, sourceSize: { w: Math.round(w * larger), h: Math.round(h * larger) } }];
    });
    const list = {
      frames: Object.fromEntries(sized) as typeof frames,
      meta: { ...meta, scale: 1, image: file, related_multi_packs: i ? [] : lists.slice(1) },
    };
    const target = path.join(cache, lists[i]!);
    await write(target, JSON.stringify(list));
    files.set(lists[i]!, target);
    files.set(file, path.join(cache, file));
  }
  return files;
}
