import { vi } from 'vitest';
import { Schema } from '../../src/framework/net/Schema';
import { RefLoader } from '../../src/framework/ref/RefLoader';
import type { PackedTable } from '../../src/framework/ref/RefLoader';
import invented from './invented.json';

// What only ours have: an operator's have other words and ids, and lack these columns
const words = new Set(invented.rename);
const ids = new Set(Object.values(invented.rows).flat());
const columns: Readonly<Record<string, readonly string[]>> = invented.drop;

const MARK = 'own_';
/** From our ids to the others. */
const SHIFT = 900;

interface Change {
  word(word: string): string;
  id(id: number): number;
}
const toOperator: Change = {
  word: (word) => (words.has(word) ? MARK + word : word),
  id: (id) => (ids.has(id) ? id + SHIFT : id),
};
const toOurs: Change = {
  word: (word) => (word.startsWith(MARK) && words.has(word.slice(MARK.length)) ? word.slice(MARK.length) : word),
  id: (id) => (ids.has(id - SHIFT) ? id - SHIFT : id),
};

const QUOTED = /"(\w+)"/g;

/** The same value with words and ids in it changed, also the words of texts that are JSON. */
function translated(value: unknown, change: Change): unknown {
  if (typeof value === 'string') {
    if (!/^[[{]/.test(value)) return change.word(value);
    return value.replace(QUOTED, (_, word: string) => `"${change.word(word)}"`);
  }
  if (typeof value === 'number') return change.id(value);
  if (Array.isArray(value)) return value.map((each) => translated(each, change));
  if (typeof value !== 'object' || !value || ArrayBuffer.isView(value)) return value;
  return Object.fromEntries(Object.entries(value).map(([name, each]) => [change.word(name), translated(each, change)]));
}

function operatorsOwn(name: string, table: PackedTable): PackedTable {
  const count = table[0] as number;
  const names = table.slice(1, 1 + count) as string[];
  const kept = names.map((column) => !columns[name]?.includes(column));
  const records = Array.from({ length: (table.length - 1) / count - 1 }, (_, i) =>
    table.slice(1 + count * (i + 1), 1 + count * (i + 2)),
  );
  const [head, ...others] = [names, ...records].map((record) => record.filter((_, i) => kept[i]));
  return [head!.length, ...head!, ...others.flat().map((value) => translated(value, toOperator))];
}

/**
 * Until the test ends, the client reads tables as an operator may have them: without what only ours have, and with other words and ids.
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
