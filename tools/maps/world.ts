/*
 * Draws each zone listed in `CLIMATES` and writes it as JSON into the cache, with a list of the
 * ground's pictures beside them. The atlases are read first, since `drawZone` needs the finished
 * numbering of tiles that they fill. The map that comes back leads from public file names to the
 * cached files.
 */
import { readFile } from 'node:fs/promises';
import path from 'node:path';
import type { SpritesheetData } from 'pixi.js';
import type { ImageList, ZoneFile } from '../../src/moduleWorld/world/tile/TileMapItem';
import { write } from '../build/made';
import { root } from '../paths';
import { CLIMATES } from './nature';
import { drawZone } from './zones';

/** The ground's atlases, in `assets/ground`. */
const ATLASES = ['img_world_surface', 'img_world_stone'];

const cache = path.join(root, 'build/cache/zones');

/** Draws the zones of the world. Answers where each file lies, by its name in `res/public`. */
export async function worldZones(): Promise<Map<string, string>> {
  const images: Record<string, ImageList[string]> = {};
  const tilesets: ZoneFile['tilesets'][number][] = [];
  const tiles = new Map<string, number>();
  for (const atlas of ATLASES) {
    const text = await readFile(path.join(root, `assets/ground/${atlas}.atlas`), 'utf8');
    const names = Object.keys((JSON.parse(text) as SpritesheetData).frames);
    // Tile numbers start at 1 and run on through the atlases, while pictures count from 0 within
    // each. After a first atlas of 10 pictures the second has `firstgid` 11, so its picture 0 is
    // tile 11.
    tilesets.push({ firstgid: tiles.size + 1, source: `${atlas}.tsx` });
    images[`${atlas}.tsx`] = Object.fromEntries(names.map((name, i) => [i, { image: { source: `${name}.png` } }]));
    for (const name of names) tiles.set(path.basename(name), tiles.size + 1);
  }
  const made = [
    ['mapImageInfo.json', images],
    ...Object.keys(CLIMATES).map((file) => [`world_${file}.json`, drawZone(Number(file), tiles, tilesets)] as const),
  ] as const;
  await Promise.all(made.map(([name, content]) => write(path.join(cache, name), JSON.stringify(content))));
  return new Map(made.map(([name]) => [name, path.join(cache, name)]));
}
