import { runInThisContext } from 'node:vm';
import { expect, it } from 'vitest';
import { Schema } from '../../src/framework/net/Schema';
import type { FieldData, SchemaData } from '../../src/framework/net/Schema';
import { plainTypes } from '../bench/plainTypes';
import { writeReaders } from './readers';

const VALUES: Record<string, readonly unknown[]> = {
  int32: [0, 1, -1, 300, 2 ** 31 - 1, -(2 ** 31)],
  sint32: [0, 1, -1, -300, 2 ** 31 - 1, -(2 ** 31)],
  int64: [0n, 7n, -1n, 2n ** 31n, 2n ** 32n, -(2n ** 40n), 2n ** 53n + 1n, 2n ** 63n - 1n, -(2n ** 63n)],
  bool: [true, false],
  double: [0, -1.1, 1e300, NaN, Infinity],
  float: [0, 0.5, -1024],
  string: ['', 'Rose', '城堡 😀', 'long '.repeat(60)],
  bytes: [[], [0, 255], Array.from({ length: 200 }, (_, i) => i)].map((each) => Uint8Array.from(each)),
};
const RULES = ['required', 'optional', 'repeated'] as const;
const fields = Object.keys(VALUES).flatMap((type) => RULES.map((rule) => ({ name: `${type}_${rule}`, type, rule })));
const row: FieldData[] = [
  ...fields.map(({ name, type, rule }, i): FieldData => [i + 1, name, type, rule]),
  [50, 'inner', 'Row', 'optional'],
  [5000, 'tlInner', 'Row', 'repeated'],
];
const data: SchemaData = { messages: { Row: row }, enums: {} };
const readers = runInThisContext(`(${writeReaders(data.messages, ['Row'])})`) as SchemaData['readers'];

let seed = 1;
const below = (limit: number): number => {
  seed = (seed * 48_271) % 2_147_483_647;
  return seed % limit;
};

function randomRow(depth = 0): Record<string, unknown> {
  const one = (type: string): unknown => VALUES[type]?.[below(VALUES[type].length)] ?? randomRow(depth + 1);
  const given = row.filter(([, , type, rule]) => rule !== 'optional' || (below(2) && (type !== 'Row' || depth < 3)));
  return Object.fromEntries(
    given.map(([, name, type, rule]) => {
      const length = type === 'Row' && depth > 1 ? 0 : below(3);
      return [name, rule === 'repeated' ? Array.from({ length }, () => one(type)) : one(type)];
    }),
  );
}

/** The library knows no bigints. */
const plain = (value: unknown): unknown => {
  if (typeof value === 'bigint') return { low: Number(BigInt.asIntN(32, value)), high: Number(value >> 32n) };
  if (Array.isArray(value)) return value.map(plain);
  if (typeof value !== 'object' || value instanceof Uint8Array) return value;
  return Object.fromEntries(Object.entries(value!).map(([key, each]) => [key, plain(each)]));
};

it('writes random messages as the library does, and reads them by table and by written readers', () => {
  const byTable = new Schema(data);
  const byReader = new Schema({ ...data, readers });
  const library = plainTypes(data.messages, 'Row')('Row');
  for (let i = 0; i < 100; i++) {
    const message = randomRow();
    const bytes = Uint8Array.from(byTable.encode('Row', message));
    expect(Buffer.compare(bytes, library.encode(plain(message) as object).finish())).toBe(0);
    expect(byTable.decode('Row', bytes)).toEqual(message);
    expect(byReader.decode('Row', bytes)).toEqual(message);
  }
});

it.each([
  ['numbers in one piece', 'Row', [0x1a, 2, 5, 7], { int32_repeated: [5, 7] }],
  ['fields that it lacks', 'Row', [0xc0, 0x3e, 1, 0x08, 4], { int32_required: 4 }],
  ['a field of another type as missing', 'Row', [0x0a, 1, 9], {}],
  [
    'a message in two pieces',
    'Row',
    [0x92, 3, 2, 0x08, 4, 0x92, 3, 2, 0x10, 5],
    { inner: { int32_required: 4, int32_optional: 5 } },
  ],
])('reads %s', (_, name, bytes, expected) => {
  for (const schema of [new Schema(data), new Schema({ ...data, readers })])
    expect(schema.decode(name, Uint8Array.from(bytes))).toMatchObject(expected);
});

it('refuses parts that are longer than their message, or lie too deep', () => {
  const nested = (depth: number): number[] => {
    let bytes: number[] = [];
    for (let i = 0; i < depth; i++) bytes = [0x92, 3, (bytes.length & 127) | 128, bytes.length >> 7, ...bytes];
    return bytes;
  };
  for (const schema of [new Schema(data), new Schema({ ...data, readers })]) {
    const read = (bytes: number[]) => (): unknown => schema.decode('Row', Uint8Array.from(bytes));
    expect(read([0x92, 3, 9, 0x08, 4])).toThrow();
    // The inner number would end outside
    expect(read([0x92, 3, 2, 0x08, 0x84, 1, 0x08, 4, 0x08, 4, 0x08, 4])).toThrow();
    expect(read(nested(100))).not.toThrow();
    expect(read(nested(101))).toThrow();
  }
});
