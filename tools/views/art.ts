import { existsSync, readdirSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import path from 'node:path';
import type { SheetData } from '../../src/uikit/format';
import { copy } from '../build/made';
import { root } from '../paths';
import { drawingsIn } from '../pictures/art';
import { packAtlas } from '../pictures/atlas';
import type { AtlasPicture } from '../pictures/atlas';

const world = path.join(root, 'assets/world');

/** Names of the ready atlases, whose pictures make frame clips. */
export const worldAtlases = (): string[] =>
  readdirSync(world)
    .filter((file) => file.endsWith('.webp'))
    .map((file) => file.slice(0, -5))
    .sort();

/** A ready atlas, put beside the package that shows it. */
export async function worldSheet(owner: string, atlas: string, folder: string): Promise<SheetData> {
  const sheet = JSON.parse(await readFile(path.join(world, `${atlas}.json`), 'utf8')) as SheetData;
  const file = `${owner}_${atlas}.webp`;
  await copy(path.join(world, `${atlas}.webp`), path.join(folder, file));
  // Names are unique, and views place a picture by its corner
  const frames = Object.entries(sheet.frames).map(([name, { frame }]) => [`${owner}/${name}`, { frame }]);
  return { file, frames: Object.fromEntries(frames), meta: { scale: sheet.meta.scale, size: sheet.meta.size } };
}

/** Pictures that only one package shows lie in a folder of its name. */
export async function ownPictures(name: string): Promise<AtlasPicture[]> {
  const folder = `views/${name}`;
  if (!existsSync(path.join(root, 'assets', folder))) return [];
  const drawings = await drawingsIn(folder);
  return drawings.map((each) => ({ name: `${name}/${each}`, file: `assets/${folder}/${each}.svg`, scale: 2, quality: 90 }));
}

export const sheetsOf = (name: string, pictures: readonly AtlasPicture[], folder: string): Promise<SheetData[]> =>
  pictures.length ? packAtlas(name, pictures, folder) : Promise.resolve([]);
