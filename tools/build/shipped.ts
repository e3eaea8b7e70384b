import { copyFile, mkdir, readdir, readFile, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { root } from '../paths';

const FONT = 'node_modules/@fontsource/sansita';
const WEIGHTS = [700, 800, 900];

/** The font of the client: a style sheet that names its files, for Latin letters with and without accents. */
export async function buildFont(site: string): Promise<void> {
  const folder = path.join(site, 'font');
  await mkdir(folder, { recursive: true });
  const sheets = await Promise.all(WEIGHTS.map((weight) => readFile(path.join(root, FONT, `${weight}.css`), 'utf8')));
  const files: string[] = [];
  // Every browser that runs the client reads woff2
  const css = sheets.join('').replace(/url\(\.\/files\/([^)]+\.woff2)\) format\('woff2'\)[^;]*/g, (_, file: string) => {
    files.push(file);
    return `url(${file}) format('woff2')`;
  });
  await Promise.all([
    writeFile(path.join(folder, 'sansita.css'), css),
    ...files.map((file) => copyFile(path.join(root, FONT, 'files', file), path.join(folder, file))),
  ]);
}

/** Credits and licence texts of everything from others that the client ships. */
export async function buildLicences(site: string): Promise<void> {
  const lock = JSON.parse(await readFile(path.join(root, 'package-lock.json'), 'utf8')) as {
    packages: Record<string, { version: string; dev?: boolean }>;
  };
  const shipped = Object.entries(lock.packages).filter(([folder, { dev }]) => folder && !dev);
  const texts = await Promise.all(
    shipped.map(async ([folder, { version }]) => {
      const file = (await readdir(path.join(root, folder))).find((name) => /^licen[cs]e/i.test(name));
      if (!file) throw new Error(`${folder} has no licence text`);
      const title = `${folder.replace(/^.*node_modules\//, '')} ${version}`;
      return `${title}\n${'-'.repeat(title.length)}\n\n${await readFile(path.join(root, folder, file), 'utf8')}`;
    }),
  );
  const credits = await readFile(path.join(root, 'assets/CREDITS.txt'), 'utf8');
  await writeFile(path.join(site, 'licences.txt'), [credits, ...texts].join('\n\n'));
}
