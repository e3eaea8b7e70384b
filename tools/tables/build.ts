import { createPrivateKey, sign } from 'node:crypto';
import { readdir, readFile, rm } from 'node:fs/promises';
import path from 'node:path';
import { strToU8, zipSync } from 'fflate';
import { LANGUAGES, named } from '../build/fileMaps';
import { write } from '../build/made';
import { brokenLinks } from './links';
import { pack } from './pack';
import type { Language } from './pack';
import { readTables } from './read';

/** The same tables always make the same archive. */
const NO_TIME = '1980-01-01T00:00:00';

/** Packs all tables of `data/tables` into the archive that the client reads them from, one for each language. */
export async function buildTables(site: string): Promise<void> {
  const tables = await readTables();
  const archives: Uint8Array[] = [];
  for (const edition of LANGUAGES) {
    const language = edition.slice(0, 2) as Language;
    const packed = Object.fromEntries([...tables].map(([name, table]) => [name, pack(table, language)]));
    const archive = zipSync({ 'ref1.json': strToU8(JSON.stringify(packed)) }, { mtime: NO_TIME });
    archives.push(archive);
    await write(path.join(site, named('res/ref1.txt', edition)), Buffer.from(archive));
  }
  await signArchives(archives, path.join(site, 'res/ref1.sig'));
  const files = await readdir(path.join(site, 'res/public'), { recursive: true });
  const faults = brokenLinks(tables, new Set(files.map((file) => file.replaceAll(path.sep, '/'))));
  if (faults.length) throw new Error(`data/tables names what isn't there:\n${faults.join('\n')}`);
}

/** With the operator's key, clients run the code that he has put into the tables. */
async function signArchives(archives: readonly Uint8Array[], file: string): Promise<void> {
  const key = process.env.TABLES_KEY;
  if (!key) return rm(file, { force: true });
  const secret = createPrivateKey(await readFile(key));
  await write(file, Buffer.concat(archives.map((archive) => sign(null, archive, secret))));
}
