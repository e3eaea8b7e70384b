import { strFromU8, unzipSync } from 'fflate';
import { loader } from '../../engine';
import { logSink } from '../base/log';
import { LoadUtil } from '../utils/LoadUtil';
import { timed } from '../utils/timed';

export type RefRecord = Readonly<Record<string, unknown>>;

/** The number of columns, their names, then the values row by row. */
export type PackedTable = readonly unknown[];

/** Marks the column whose values take the place of another's overseas. */
const OVERSEAS = '_haiwai';

/** Reads the tables of the game. All of them come in one archive, and stay packed until somebody asks for one. */
export class RefLoader {
  static readonly refZipPath = 'res/ref1.txt';
  static readonly refJsonPath = 'ref1.json';

  static ref: Uint8Array | undefined;
  static refJson: Readonly<Record<string, PackedTable>> | undefined;

  private static running: Promise<string | undefined> | undefined;

  /** Fetches the archive, however often it takes. Answers what failed, or nothing. */
  static init(): Promise<string | undefined> {
    return (RefLoader.running ??= fetchArchive().finally(() => (RefLoader.running = undefined)));
  }

  /** All tables, packed. The archive must be there. */
  static getRefJson(): Readonly<Record<string, PackedTable>> {
    try {
      return (RefLoader.refJson ??= readArchive());
    } catch (error) {
      // Damaged: the next time it is fetched anew
      RefLoader.ref = undefined;
      throw error;
    }
  }

  /** The rows of a table, or nothing if there is no such table. */
  static getRef(name: string): Record<string, unknown>[] | undefined {
    const tables = RefLoader.getRefJson();
    return Object.hasOwn(tables, name) ? unpack(tables[name]!) : undefined;
  }
}

async function fetchArchive(): Promise<string | undefined> {
  if (RefLoader.ref) return undefined;
  const address = RefLoader.refZipPath;
  await LoadUtil.untilLoaded(address, 'bytes');
  const bytes = LoadUtil.getRes<Uint8Array>(address);
  if (!bytes) {
    const failure = 'fail, load config file';
    logSink.write('error', 'RefLoader', failure);
    return failure;
  }
  RefLoader.ref = bytes;
  loader.drop(address);
  return undefined;
}

function readArchive(): Record<string, PackedTable> {
  const { ref, refJsonPath, refZipPath } = RefLoader;
  if (!ref) throw new Error(`${refZipPath} isn't loaded yet`);
  const entry = timed('RefMgr_initJSZip', () => unzipSync(ref, { filter: ({ name }) => name === refJsonPath })[refJsonPath]);
  if (!entry) throw new Error(`${refZipPath} lacks ${refJsonPath}`);
  const text = timed('RefMgr_jszip_file', () => strFromU8(entry));
  return timed('RefMgr_JSON_parse', () => JSON.parse(text) as Record<string, PackedTable>);
}

function unpack(table: PackedTable): Record<string, unknown>[] {
  const count = table[0] as number;
  if (!(count > 0)) return [];
  const columns = exchanged(table.slice(1, 1 + count) as string[]);
  const rows: Record<string, unknown>[] = [];
  for (let at = 1 + count; at < table.length; at += count) {
    const row: Record<string, unknown> = {};
    // A field that a row leaves out is null in the table
    for (let i = 0; i < count; i++) if (table[at + i] !== null) row[columns[i]!] = table[at + i];
    rows.push(row);
  }
  return rows;
}

/** The columns with each overseas one under the name of its base, and the other way round. */
function exchanged(columns: readonly string[]): string[] {
  const names = [...columns];
  for (const name of columns) {
    const end = name.indexOf(OVERSEAS);
    const base = end < 0 ? -1 : names.indexOf(name.slice(0, end));
    if (base < 0) continue;
    names[names.indexOf(name)] = names[base]!;
    names[base] = name;
  }
  return names;
}
