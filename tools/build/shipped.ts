import { copyFile, mkdir, readdir, readFile, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { inflateSync } from 'node:zlib';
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

/** The same font for hosts that read plain TrueType, by file: Latin letters without those of the extension. */
export const unpackedFonts = (): Promise<[string, Buffer][]> =>
  Promise.all(
    WEIGHTS.map(async (weight) => {
      const file = path.join(root, FONT, `files/sansita-latin-${weight}-normal.woff`);
      return [`sansita-${weight}.ttf`, unpack(await readFile(file))];
    }),
  );

/** A WOFF file holds the tables of a font, each packed for itself. */
function unpack(woff: Buffer): Buffer {
  const count = woff.readUInt16BE(12);
  const head = Buffer.alloc(12 + 16 * count);
  head.writeUInt32BE(woff.readUInt32BE(4), 0);
  // These lead a search in halves
  const power = 2 ** Math.floor(Math.log2(count));
  [count, power * 16, Math.log2(power), (count - power) * 16].forEach((value, i) => head.writeUInt16BE(value, 4 + 2 * i));
  const tables: Buffer[] = [];
  let end = head.length;
  for (let i = 0; i < count; i++) {
    const entry = 44 + 20 * i;
    const [offset, packed, length] = [4, 8, 12].map((at) => woff.readUInt32BE(entry + at)) as [number, number, number];
    const table = Buffer.alloc(Math.ceil(length / 4) * 4);
    const bytes = woff.subarray(offset, offset + packed);
    (packed < length ? inflateSync(bytes) : bytes).copy(table);
    const line = 12 + 16 * i;
    woff.copy(head, line, entry, entry + 4);
    woff.copy(head, line + 4, entry + 16, entry + 20);
    head.writeUInt32BE(end, line + 8);
    head.writeUInt32BE(length, line + 12);
    tables.push(table);
    end += table.length;
  }
  return Buffer.concat([head, ...tables]);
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
