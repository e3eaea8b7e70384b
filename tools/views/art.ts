import { existsSync } from 'node:fs';
import { readdir, readFile } from 'node:fs/promises';
import path from 'node:path';
import type { SpritesheetData } from 'pixi.js';
import type { SheetData } from '../../src/uikit/format';
import type { ClipItem } from '../../ui/language';
import { root } from '../paths';
import { drawingsIn } from '../pictures/art';
import { packAtlas } from '../pictures/atlas';
import type { AtlasPicture } from '../pictures/atlas';
import { cutPictures } from '../pictures/cuts';
import { isTouched } from './known';
import type { Translated } from './packages';
import { asks } from './sharing';

const world = path.join(root, 'assets/world');

/** Names of the world's atlases, and of the pictures in each. */
export type Atlases = ReadonlyMap<string, readonly string[]>;

export async function worldAtlases(): Promise<Atlases> {
  const lists = (await readdir(world)).filter((file) => file.endsWith('.json') && file !== 'world.json').sort();
  return new Map(
    await Promise.all(
      lists.map(async (file) => {
        const { frames } = JSON.parse(await readFile(path.join(world, file), 'utf8')) as SpritesheetData;
        return [file.slice(0, -5), Object.keys(frames)] as const;
      }),
    ),
  );
}

/** The pictures of a clip, in the order of their numbers. */
export function clipPictures({ atlas, pictures, only: [first, last] = [0, Infinity] }: ClipItem, atlases: Atlases): string[] {
  const number = (name: string): number => (name.startsWith(pictures) ? Number(name.slice(pictures.length) || NaN) : NaN);
  return (atlases.get(atlas) ?? [])
    .filter((name) => number(name) >= first && number(name) <= last)
    .sort((a, b) => number(a) - number(b));
}

/**
 * The pictures of the world that each package shows, under its own name: several may show the same one. In the middle of
 * each is the middle of the ground that it stands on.
 */
export async function worldPictures(packages: readonly Translated[], atlases: Atlases): Promise<AtlasPicture[][]> {
  const shown = packages.map(({ name, items }) => {
    const clips = [...items.values()].flatMap((item) =>
      'item' in item && item.item === 'clip' ? clipPictures(item, atlases) : [],
    );
    const own = [...items.values()].flatMap((item) => [...asks(item)]).filter((each) => each.startsWith(`${name}/`));
    return new Set([...clips, ...own.map((each) => each.slice(name.length + 1))]);
  });
  const cuts = await cutPictures(new Set(shown.flatMap((names) => [...names])), false);
  return packages.map(({ name }, i) =>
    [...shown[i]!].flatMap((each) => {
      const cut = cuts.get(each);
      if (!cut) return [];
      const file = path.relative(root, cut.file);
      return { name: `${name}/${each}`, file, anchor: cut.anchor, outlined: isTouched(name), scale: cut.scale, quality: 84 };
    }),
  );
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
