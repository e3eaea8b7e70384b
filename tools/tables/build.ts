import { readFile, readdir } from 'node:fs/promises';
import path from 'node:path';
import { strToU8, zipSync } from 'fflate';
import { LANGUAGES, named } from '../build/fileMaps';
import { write } from '../build/made';
import { root } from '../paths';
import { brokenLinks } from './links';
import { packTable } from './pack';
import type { Language } from './pack';
import { tableOf } from './written';
import type { Table, Written } from './written';

/** The same tables always make the same archive. */
const NO_TIME = '1980-01-01T00:00:00';

/** Packs all tables of `data/tables` into the archive that the client reads them from, one for each language. */
export async function buildTables(site: string): Promise<void> {
  const folder = path.join(root, 'data/tables');
  const files = (await readdir(folder)).filter((file) => file.endsWith('.json')).sort();
  const texts = await Promise.all(files.map((file) => readFile(path.join(folder, file), 'utf8')));
  const tables = new Map<string, Table>();
  const packed = new Map<string, Record<string, unknown>>(LANGUAGES.map((language) => [language, {}]));
  files.forEach((file, i) => {
    const { name } = path.parse(file);
    try {
      const written = JSON.parse(texts[i]!) as Written;
      tables.set(name, tableOf(written));
      for (const [language, all] of packed) all[name] = packTable(written, language.slice(0, 2) as Language);
    } catch (error) {
      throw new Error(`data/tables/${file}: ${(error as Error).message}`, { cause: error });
    }
  });
  for (const [language, all] of packed) {
    const archive = zipSync({ 'ref1.json': strToU8(JSON.stringify(all)) }, { mtime: NO_TIME });
    await write(path.join(site, named('res/ref1.txt', language)), Buffer.from(archive));
  }
  const faults = brokenLinks(tables, await filesIn(path.join(site, 'res/public')));
  if (faults.length) throw new Error(`data/tables names what isn't there:\n${faults.join('\n')}`);
}

async function filesIn(folder: string): Promise<Set<string>> {
  const names = await readdir(folder, { recursive: true });
  return new Set(names.map((name) => name.replaceAll(path.sep, '/')));
}
