/*
 * Reads the JSON files of one folder side by side and expands each into a full table; one bad file
 * fails the whole reading.
 */
import { readFile, readdir } from 'node:fs/promises';
import path from 'node:path';
import { root } from '../paths';
import { tableOf } from './written';
import type { Table, Written } from './written';

/** All tables of `data/tables` by their names. */
export async function readTables(): Promise<Map<string, Table>> {
  const folder = path.join(root, 'data/tables');
  // The map keeps this order, whichever file is read first.
  const files = (await readdir(folder)).filter((file) => file.endsWith('.json')).sort();
  return new Map(
    await Promise.all(
      files.map(async (file): Promise<[name: string, table: Table]> => {
        const text = await readFile(path.join(folder, file), 'utf8');
        try {
          return [path.parse(file).name, tableOf(JSON.parse(text) as Written)];
        } catch (error) {
          // Messages from parsing and expanding don't tell the file, so it is put in front.
          throw new Error(`data/tables/${file}: ${(error as Error).message}`, { cause: error });
        }
      }),
    ),
  );
}
