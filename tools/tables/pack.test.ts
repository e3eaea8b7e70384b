import { expect, it } from 'vitest';
import { packTable } from './pack';

it('packs both ways of writing a table alike', () => {
  const packed = [2, 'id', 'reward', 1, [5, 6], 2, []];
  expect(
    packTable([
      { id: 1, reward: [5, 6] },
      { reward: [], id: 2 },
    ]),
  ).toEqual(packed);
  expect(
    packTable({
      columns: ['id', 'reward'],
      rows: [
        [1, [5, 6]],
        [2, []],
      ],
    }),
  ).toEqual(packed);
});

it.each([
  { table: [{ id: 1 }, { ib: 2 }], fault: 'row 2 lacks "id"' },
  { table: [{ id: 1 }, { id: 2, ib: 2 }], fault: 'row 2 has "ib", which the first row lacks' },
  { table: { columns: ['id', 'name'], rows: [[1, 'a'], [2]] }, fault: 'row 2 has 1 values for 2 columns' },
  { table: { columns: ['id', 'id'], rows: [] }, fault: 'the column "id" is there twice' },
])('tells that $fault', ({ table, fault }) => {
  expect(() => packTable(table)).toThrow(fault);
});
