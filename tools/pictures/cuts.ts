import { createHash, randomUUID } from 'node:crypto';
import { existsSync } from 'node:fs';
import { mkdir, readdir, readFile, rename, writeFile } from 'node:fs/promises';
import path from 'node:path';
import type { SpritesheetData, SpritesheetFrameData } from 'pixi.js';
import sharp from 'sharp';
import { root } from '../paths';

const cache = path.join(root, 'build/cache/cuts');
const world = path.join(root, 'assets/world');

/**
 * Cuts pictures out of the atlases of the world, as files of their own for whoever shows one without its atlas. They have
 * the addresses that the loader gives them when it has the atlas. Answers where each lies; a name without picture has none.
 */
export async function cutPictures(names: ReadonlySet<string>): Promise<Map<string, string>> {
  await mkdir(cache, { recursive: true });
  const files = new Map<string, string>();
  const lists = (await readdir(world)).filter((name) => name.endsWith('.json') && name !== 'world.json');
  await Promise.all(
    lists.map(async (list) => {
      const { frames } = JSON.parse(await readFile(path.join(world, list), 'utf8')) as SpritesheetData;
      const wanted = Object.entries(frames).filter(([name]) => names.has(name));
      if (!wanted.length) return;
      const atlas = await readFile(path.join(world, list.replace('.json', '.webp')));
      const digest = createHash('sha256').update(atlas).digest('hex').slice(0, 16);
      const missing: [target: string, frame: SpritesheetFrameData['frame']][] = [];
      for (const [name, { frame }] of wanted) {
        const target = path.join(cache, `${name}_${digest}.png`);
        files.set(name, target);
        if (!existsSync(target)) missing.push([target, frame]);
      }
      if (!missing.length) return;
      const { data, info } = await sharp(atlas).ensureAlpha().raw().toBuffer({ resolveWithObject: true });
      await Promise.all(
        missing.map(async ([target, { x, y, w, h }]) => {
          const picture = sharp(data, { raw: info }).extract({ left: x, top: y, width: w, height: h });
          const whole = `${target}.${randomUUID()}`;
          await writeFile(whole, await picture.png({ palette: true, quality: 90, effort: 1 }).toBuffer());
          await rename(whole, target);
        }),
      );
    }),
  );
  return files;
}
