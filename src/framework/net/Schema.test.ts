/*
 * Checks the bytes that Schema writes and the values that it reads, on a small schema made for the
 * purpose. Writing is compared byte by byte, reading by value and by which fields count as
 * present.
 */
import { expect, it } from 'vitest';
import { Schema } from './Schema';
import type { SchemaData } from './Schema';

/**
 * Row has required fields with the usual default and one with its own (status, 3), and it contains
 * itself, so its coder must cope with a message that refers to its own type.
 */
const data: SchemaData = {
  messages: {
    Row: [
      [1, 'id', 'int64', 'required'],
      [2, 'tlNumber', 'int32', 'repeated'],
      [3, 'level', 'int32', 'optional'],
      [4, 'status', 'int32', 'required', 3],
      [5, 'name', 'string', 'required'],
      [6, 'inner', 'Row', 'optional'],
      [7, 'tlInner', 'Row', 'repeated'],
      [8, 'tlId', 'int64', 'repeated'],
    ],
    Short: [[2, 'tlNumber', 'int32', 'repeated']],
    Loose: [
      [3, 'level', 'int32', 'optional'],
      [4, 'picture', 'bytes', 'optional'],
    ],
  },
  enums: {},
};
const schema = new Schema(data);
const hex = (name: string, fields: object): string =>
  Array.from(schema.encode(name, fields), (byte) => byte.toString(16).padStart(2, '0')).join(' ');

// A tag is the field number times 8 plus the wire type. The defaults of Row read 08 00 for id 0,
// 20 03 for status 3 and 2a 00 for an empty name; within tlInner the same six bytes follow 3a 06.
it.each([
  ['numbers of a list one by one', 'Short', { tlNumber: [5, 7] }, '10 05 10 07'],
  ['an optional 0 that is set', 'Loose', { level: 0 }, '18 00'],
  ['nothing for what is not set', 'Loose', {}, ''],
  ['-1 in ten bytes', 'Loose', { level: -1 }, '18 ff ff ff ff ff ff ff ff ff 01'],
  ['a number as the text of a text', 'Row', { name: 7 }, '08 00 20 03 2a 01 37'],
  ['the defaults of required fields', 'Row', {}, '08 00 20 03 2a 00'],
  ['those within other messages too', 'Row', { tlInner: [{}] }, '08 00 20 03 2a 00 3a 06 08 00 20 03 2a 00'],
])('writes %s', (_, name, fields, bytes) => expect(hex(name, fields)).toBe(bytes));

// 2n ** 53n + 1n is the first whole number that a double can't hold, and the last two are the ends
// of the signed 64-bit range.
it.each([0n, 7n, -1n, 2n ** 53n + 1n, 2n ** 63n - 1n, -(2n ** 63n)])('keeps the 64-bit number %s exact', (id) => {
  const row = schema.decode<{ id: bigint; tlId: bigint[] }>('Row', schema.encode('Row', { id, tlId: [id, 1n] }));
  expect([row.id, row.tlId]).toEqual([id, [id, 1n]]);
});

it('reads what is missing as its default, and tells what was there', () => {
  // 32 02 opens field 6, inner, with two bytes; 18 05 in it sets level to 5. Required fields are
  // missing in both rows, which reading allows.
  const row = schema.decode<Record<string, unknown>>('Row', Uint8Array.from([0x32, 0x02, 0x18, 0x05]));
  expect([row.id, row.status, row.name, row.tlNumber, row.tlInner]).toEqual([0n, 3, '', [], []]);
  expect(row.inner).toMatchObject({ level: 5 });
  expect([Object.hasOwn(row, 'inner'), Object.hasOwn(row, 'status')]).toEqual([true, false]);
  expect(schema.decode<{ picture: unknown }>('Loose', new Uint8Array()).picture).toEqual(new Uint8Array());
});

it('refuses bytes that are no message', () => {
  // 0a 50 announces 80 bytes, but none follow.
  expect(() => schema.decode('Row', Uint8Array.from([0x0a, 0x50]))).toThrow();
  expect(() => schema.encode('Missing')).toThrow('The schema has no message Missing');
});
