import { mkdir, readFile, readdir, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { strToU8, zipSync } from 'fflate';
import { root } from '../paths';
import { packTable } from './pack';
import type { Written } from './pack';

/** The same tables always make the same archive. */
const NO_TIME = '1980-01-01T00:00:00';

/** Packs all tables of `data/tables` into the archive that the client reads them from. */
export async function buildTables(site: string): Promise<void> {
  const folder = path.join(root, 'data/tables');
  const files = (await readdir(folder)).filter((file) => file.endsWith('.json')).sort();
  const tables = await Promise.all(files.map((file) => readTable(folder, file)));
  const archive = zipSync({ 'ref1.json': strToU8(JSON.stringify(Object.fromEntries(tables))) }, { mtime: NO_TIME });
  await mkdir(path.join(site, 'res'), { recursive: true });
  await writeFile(path.join(site, 'res/ref1.txt'), archive);
}

async function readTable(folder: string, file: string): Promise<[name: string, packed: unknown[]]> {
  const text = await readFile(path.join(folder, file), 'utf8');
  try {
    const name = path.parse(file).name;
    return [name, packTable(JSON.parse(text) as Written)];
  } catch (error) {
    throw new Error(`data/tables/${file}: ${(error as Error).message}`, { cause: error });
  }
}
