/*
 * Views are read into sources, translated one by one, given their pictures, and only then made
 * into packages and written. The arrays derived from `sources` keep its order, so one index stands
 * for the same package in `translated`, `own`, `world` and `made`. A single `Problems` passes
 * through the stages and gathers their faults, and a build with faults ends in one error that
 * lists them together. The removal of old files comes after the writing, and needs the finished
 * packages to know which names to keep.
 */
import { readdir, rm } from 'node:fs/promises';
import path from 'node:path';
import type { PackageData } from '../../src/uikit/format';
import { write } from '../build/made';
import { root } from '../paths';
import { artwork, lookPictures } from '../pictures/art';
import { ownPictures, worldAtlases, worldPictures } from './art';
import { checkPackages } from './checks';
import { indexFiles } from './indexFiles';
import { folderOf, LOOK, SHARED } from './known';
import { loadTexts, loadViews } from './load';
import { pictureTypes, viewTypes } from './names';
import { makePackage, translatePackage } from './packages';
import { Problems } from './problems';
import { sharePictures } from './sharing';
import { readPackages } from './sources';
import { readTexts } from './texts';

/**
 * Builds the views into packages with their index files, and the types of all names into `build/generated`. Everything
 * is written before problems are told, so that the editor and the page show the last state.
 */
export async function buildViews(site: string): Promise<void> {
  const problems = new Problems();
  const [views, texts] = await Promise.all([loadViews(), loadTexts()]);
  const sources = readPackages(views, problems.inFile);
  // Both packages have to be in the list even when no view belongs to them, because the pictures
  // below are looked up for the names in this list.
  for (const name of [LOOK, SHARED])
    if (!sources.some((source) => source.name === name)) sources.push({ name, items: new Map() });
  const english = readTexts(texts, problems.inFile);

  // Must come before the translation, which already complains by package and view name.
  problems.know(sources);
  const translated = sources.map((source) => translatePackage(source, problems));
  const look = await lookPictures();
  const own = await Promise.all(sources.map(({ name }) => ownPictures(name)));
  const atlases = await worldAtlases();
  const world = await worldPictures(translated, atlases);
  // The world's pictures were found for `translated`, whose order is that of `sources`, so `i` is
  // the same package on both sides.
  for (const [i, pictures] of own.entries()) {
    const ofWorld = new Set(world[i]!.map(({ name }) => name));
    for (const { name, file } of pictures)
      if (ofWorld.has(name)) problems.inFile(file, 'A picture of the world has this name, too: the drawing needs another one');
  }
  const sharedWith = sharePictures(translated, look);
  const made = await Promise.all(
    translated.map(async (each, i) => {
      const folder = folderOf(each.name);
      const pictures = [...sharedWith(each.name), ...own[i]!, ...world[i]!];
      const data = await makePackage(each, pictures, path.join(site, folder), atlases, problems);
      return { folder, data, text: JSON.stringify(data) };
    }),
  );
  const packages = made.map(({ data }) => data);
  const pictures = [...look, ...own.flat()].map(({ name }) => name);
  const large = [...(await artwork())].flatMap(([name, { shared }]) => (shared ? [] : name));

  const generated = path.join(root, 'build/generated');
  await Promise.all([
    write(path.join(generated, 'views.ts'), viewTypes(packages)),
    write(path.join(generated, 'names.ts'), pictureTypes(packages, pictures, large, [...atlases.keys()])),
    write(path.join(site, 'res/texts/en-US.json'), JSON.stringify(english)),
    ...made.map(({ folder, data, text }) => write(path.join(site, folder, `${data.name}.txt`), text)),
    ...[...indexFiles(made)].map(([file, content]) => write(path.join(site, file), content)),
  ]);

  // Waits for the writes above, so old files go only once the new ones stand.
  await tidy(site, packages);
  checkPackages(packages, english, problems);
  const lines = problems.list();
  if (lines.length) throw new Error(lines.join('\n'));
}

/** Removes what packages of former builds have left. */
async function tidy(site: string, packages: readonly PackageData[]): Promise<void> {
  // A package "bag" with the sheet "bag.webp" keeps "bag.txt" and "bag.webp". Other text and webp
  // files in the two folders go, files of other kinds stay, and a folder that can't be read counts
  // as empty.
  const files = new Set(packages.flatMap(({ name, sheets = [] }) => [`${name}.txt`, ...sheets.map(({ file }) => file)]));
  for (const folder of ['loading/ui', 'res/ui'].map((each) => path.join(site, each)))
    for (const name of await readdir(folder).catch(() => []))
      if (/\.(txt|webp)$/.test(name) && !files.has(name)) await rm(path.join(folder, name));
}
