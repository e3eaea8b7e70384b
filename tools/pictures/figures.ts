import { mkdir, readdir, readFile, writeFile } from 'node:fs/promises';
import path from 'node:path';
import type { SkeletonData } from '../../src/engine/skeleton/format';
import { root } from '../paths';
import { drawingsIn } from './art';
import { packAtlas } from './atlas';

const cache = path.join(root, 'build/cache/figures');

/**
 * Makes the figures on bones of `assets/figures`: a folder has the pieces of a drawing, whose view boxes tell where in it
 * they lie, and `figure.json` with the joints and animations. Answers where each file lies, by its name in `res/public`.
 */
export async function drawnFigures(): Promise<Map<string, string>> {
  const files = new Map<string, string>();
  await mkdir(cache, { recursive: true });
  const write = async (name: string, content: object): Promise<void> => {
    const file = path.join(cache, name);
    const text = JSON.stringify(content);
    // An unchanged file keeps its time
    if ((await readFile(file, 'utf8').catch(() => '')) !== text) await writeFile(file, text);
    files.set(name, file);
  };

  for (const name of await readdir(path.join(root, 'assets/figures'))) {
    const folder = `assets/figures/${name}`;
    const pieces = await drawingsIn(`figures/${name}`);
    const pictures = pieces.map((piece) => ({
      name: `${name}/${piece}`,
      file: `${folder}/${piece}.svg`,
      scale: 1.5,
      quality: 90,
    }));
    const [sheet, ...more] = await packAtlas(name, pictures, cache);
    if (!sheet || more.length) throw new Error(`The pieces in ${folder} don't fit into one atlas`);
    const places = await Promise.all(pictures.map(async ({ file }, i) => [pieces[i]!, await cornerOf(file)] as const));
    const data = JSON.parse(await readFile(path.join(root, folder, 'figure.json'), 'utf8')) as Omit<SkeletonData, 'pictures'>;
    await write(`${name}.sk`, { ...data, pictures: Object.fromEntries(places) } satisfies SkeletonData);
    await write(`${name}.atlas`, { frames: sheet.frames, meta: { ...sheet.meta, image: sheet.file } });
    files.set(sheet.file, path.join(cache, sheet.file));
  }
  return files;
}

async function cornerOf(file: string): Promise<[x: number, y: number]> {
  const [, x, y] = /viewBox="(\S+) (\S+)/.exec(await readFile(path.join(root, file), 'utf8')) ?? [];
  if (y === undefined) throw new Error(`${file} has no view box`);
  return [Number(x), Number(y)];
}
