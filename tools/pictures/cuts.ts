import { createHash, randomUUID } from 'node:crypto';
import { existsSync } from 'node:fs';
import { mkdir, readdir, readFile, rename, writeFile } from 'node:fs/promises';
import path from 'node:path';
import type { SpritesheetData, SpritesheetFrameData } from 'pixi.js';
import sharp from 'sharp';
import { root } from '../paths';

const cache = path.join(root, 'build/cache/cuts');
const world = path.join(root, 'assets/world');

const REDUCED = { palette: true, quality: 90, effort: 1 };
const AS_IT_IS = { compressionLevel: 1 };

export interface Cut {
  file: string;
  /** The middle of the ground that it stands on, in shares of its size. */
  anchor: { x: number; y: number };
  /** Pixels to a design pixel. */
  scale: number;
}

/**
 * Cuts pictures out of the atlases of the world, as files of their own: with fewer colours for whoever shows one without its
 * atlas, or as they are. A name without picture has none.
 */
export async function cutPictures(names: ReadonlySet<string>, reduced: boolean): Promise<Map<string, Cut>> {
  await mkdir(cache, { recursive: true });
  const cuts = new Map<string, Cut>();
  const lists = (await readdir(world)).filter((name) => name.endsWith('.json') && name !== 'world.json');
  await Promise.all(
    lists.map(async (list) => {
      const { frames, meta } = JSON.parse(await readFile(path.join(world, list), 'utf8')) as SpritesheetData;
      const wanted = Object.entries(frames).filter(([name]) => names.has(name));
      if (!wanted.length) return;
      const atlas = await readFile(path.join(world, list.replace('.json', '.webp')));
      const digest = createHash('sha256').update(atlas).digest('hex').slice(0, 16);
      const missing: [target: string, frame: SpritesheetFrameData['frame']][] = [];
      for (const [name, { frame, anchor }] of wanted) {
        const file = path.join(cache, `${name}_${digest}${reduced ? '' : '_whole'}.png`);
        cuts.set(name, { file, anchor: anchor!, scale: Number(meta.scale) });
        if (!existsSync(file)) missing.push([file, frame]);
      }
      if (!missing.length) return;
      const { data, info } = await sharp(atlas).ensureAlpha().raw().toBuffer({ resolveWithObject: true });
      await Promise.all(
        missing.map(async ([target, { x, y, w, h }]) => {
          const picture = sharp(data, { raw: info }).extract({ left: x, top: y, width: w, height: h });
          const whole = `${target}.${randomUUID()}`;
          await writeFile(whole, await picture.png(reduced ? REDUCED : AS_IT_IS).toBuffer());
          await rename(whole, target);
        }),
      );
    }),
  );
  return cuts;
}
