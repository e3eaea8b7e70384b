import { readdir, readFile } from 'node:fs/promises';
import path from 'node:path';
import theme from '../../assets/ui/theme.json';
import type { SkinData } from '../../src/uikit/format';
import { root } from '../paths';
import type { AtlasPicture } from './atlas';
import type { Drawing } from './drawings';

/** A picture of the look. */
export interface Art extends Drawing {
  /** Travels in atlases, where views show it. */
  shared?: boolean;
}

/** How the pictures of the look are drawn, by what stands before the slash in their names. */
const FOLDERS: Record<string, Omit<Art, 'file'> & { from: string }> = {
  skins: { from: 'ui/skins', scale: 2, shared: true },
  icons: { from: 'ui/icons', scale: 2, quality: 90, shared: true },
  // Faces fill goods cells to their edges, whose corners are round
  heads: { from: 'people/heads', scale: 2, quality: 90, shared: true, corner: 12 },
  title: { from: 'ui/title', scale: 2, quality: 90, shared: true },
  cards: { from: 'people/cards', scale: 1.5, quality: 90 },
  halves: { from: 'people/halves', scale: 1.5, quality: 90 },
  // Those that tables name and no view does
  goods: { from: 'ui/goods', scale: 2, quality: 90 },
  emoji: { from: 'ui/emoji', scale: 2, quality: 90 },
  badges: { from: 'ui/badges', scale: 2, quality: 90 },
  colours: { from: 'ui/colours', scale: 2, quality: 90 },
  frames: { from: 'ui/frames', scale: 2, quality: 90 },
  flags: { from: 'ui/flags', scale: 2, quality: 90 },
  // What lies behind the face in a frame: the client finds it by the name of the frame
  bg_frames: { from: 'ui/frameBacks', scale: 2, quality: 90 },
  banners: { from: 'ui/banners', scale: 1.4, quality: 92 },
  // Wide gradients show steps when colours are lost
  backdrops: { from: 'ui/backdrops', scale: 1.4 },
};
/** A soft skin as large as the screen's width, which has pixels enough at this scale. */
const LARGE = { 'skins/rays': 1 } as Record<string, number>;

/** The names of the SVG files in a folder of `assets`. */
export async function drawingsIn(folder: string): Promise<string[]> {
  const files = await readdir(path.join(root, 'assets', folder));
  return files
    .filter((file) => file.endsWith('.svg'))
    .map((file) => file.slice(0, -4))
    .sort();
}

/** All pictures of the look by their names, such as "icons/gold". */
export async function artwork(): Promise<Map<string, Art>> {
  const art = new Map<string, Art>();
  for (const [folder, { from, ...how }] of Object.entries(FOLDERS))
    for (const each of await drawingsIn(from)) {
      const name = `${folder}/${each}`;
      art.set(name, { ...how, scale: LARGE[name] ?? how.scale, file: `assets/${from}/${each}.svg` });
    }
  return art;
}

/** Pictures that the client's code asks for under file names of their own, which no table can change. */
export async function fixedNames(art: ReadonlyMap<string, Art>): Promise<[file: string, picture: Art][]> {
  const table = 'assets/ui/names.json';
  const names = JSON.parse(await readFile(path.join(root, table), 'utf8')) as Record<string, string>;
  return Object.entries(names).map(([file, name]) => {
    const picture = art.get(name);
    if (!picture) throw new Error(`${table}: there is no picture "${name}" for ${file}`);
    return [file, picture];
  });
}

/** Skins, icons, heads and the title, which views show out of atlases. */
export async function lookPictures(): Promise<AtlasPicture[]> {
  const skins: Partial<Record<string, SkinData>> = theme.skins;
  const art = await artwork();
  const named = [...art, ...(await fixedNames(art)).map(([file, picture]) => [path.parse(file).name, picture] as const)];
  return named
    .filter(([, { shared }]) => shared)
    .map(([name, picture]) => ({ ...picture, name, borders: skins[name.replace('skins/', '')]?.borders }));
}
