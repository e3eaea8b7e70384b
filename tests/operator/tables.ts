import { vi } from 'vitest';
import { Schema } from '../../src/framework/net/Schema';
import { RefLoader } from '../../src/framework/ref/RefLoader';
import type { PackedTable } from '../../src/framework/ref/RefLoader';
import invented from './invented.json';

/** What the client still asks for though only our tables have it. There is no reason to add anything: it's to become empty. */
const NEEDED: readonly (string | number)[] = ['enemyPower', 1_700_001];

// What only ours have: an operator's have other words, and lack these columns and rows
const isOurs = (each: string | number): boolean => !NEEDED.includes(each);
const words = new Set(invented.rename.filter(isOurs));
const columns: Readonly<Record<string, readonly string[]>> = invented.drop;
const rows: Readonly<Record<string, readonly number[]>> = invented.rows;
const lacks = (name: string, what: string | number): boolean =>
  isOurs(what) && !![columns[name], rows[name]].some((each) => (each as readonly unknown[] | undefined)?.includes(what));

const MARK = 'own_';

type Change = (word: string) => string;
const toOperator: Change = (word) => (words.has(word) ? MARK + word : word);
const toOurs: Change = (word) => (word.startsWith(MARK) && words.has(word.slice(MARK.length)) ? word.slice(MARK.length) : word);

const QUOTED = /"(\w+)"/g;

/** The same value with words in it changed, also those of texts that are JSON. */
function translated(value: unknown, change: Change): unknown {
  if (typeof value === 'string') {
    if (!/^[[{]/.test(value)) return change(value);
    return value.replace(QUOTED, (_, word: string) => `"${change(word)}"`);
  }
  if (Array.isArray(value)) return value.map((each) => translated(each, change));
  if (typeof value !== 'object' || !value || ArrayBuffer.isView(value)) return value;
  return Object.fromEntries(Object.entries(value).map(([name, each]) => [change(name), translated(each, change)]));
}

function operatorsOwn(name: string, table: PackedTable): PackedTable {
  const count = table[0] as number;
  const names = table.slice(1, 1 + count) as string[];
  const kept = names.map((column) => !lacks(name, column));
  const records = Array.from({ length: (table.length - 1) / count - 1 }, (_, i) =>
    table.slice(1 + count * (i + 1), 1 + count * (i + 2)),
  );
  const own = records.filter((record) => !lacks(name, record[names.indexOf('id')] as number));
  const [head, ...others] = [names, ...own].map((record) => record.filter((_, i) => kept[i]));
  return [head!.length, ...head!, ...others.flat().map((value) => translated(value, toOperator))];
}

/**
 * Until the test ends, the client reads tables as an operator may have them: without what only ours have, and with other words.
 * The server goes on with its own, and both understand each other.
 */
export function useOperatorsTables(): void {
  const { getRefJson } = RefLoader;
  let own: ReturnType<typeof getRefJson> | undefined;
  vi.spyOn(RefLoader, 'getRefJson').mockImplementation(() => {
    if (own) return own;
    const { panelConfig: _, ...tables } = getRefJson();
    return (own = Object.fromEntries(Object.entries(tables).map(([name, table]) => [name, operatorsOwn(name, table)])));
  });
  const { encode } = Schema.prototype;
  vi.spyOn(Schema.prototype, 'encode').mockImplementation(function (this: Schema, name, fields = {}) {
    return encode.call(this, name, translated(fields, name.endsWith('ReqMsg') ? toOurs : toOperator) as object);
  });
}
