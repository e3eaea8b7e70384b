/*
 * Pins down how written tables become rows, how rows are packed for one language, and how links
 * that lead nowhere are found. Most cases go through `tableOf`, which fills in, copies and spreads
 * rows, or through `packTable`, which flattens its result into one list. The link check works on
 * expanded tables, too.
 */
import { expect, it } from 'vitest';
import { brokenLinks } from './links';
import { pack, packTable } from './pack';
import { tableOf } from './written';
import type { Written } from './written';

it('packs all ways of writing a table alike, without what is empty', () => {
  // Two columns, their names, then both rows end to end; the empty list of row 2 has become null.
  // Its fields stand in another order below, but the first row sets that of the columns.
  const packed = [2, 'id', 'reward', 1, [5, 6], 2, null];
  const rows = [
    { id: 1, reward: [5, 6] },
    { reward: [], id: 2 },
  ];
  expect(packTable(rows)).toEqual(packed);
  expect(packTable({ links: { id: 'soldier' }, rows })).toEqual(packed);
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

it('takes the texts of one language, wherever they stand', () => {
  const table = [{ name: { en: 'Wall', zh: '城墙' }, lines: [{ id: 1, text: { en: 'High', zh: '高' } }] }];
  expect(pack(tableOf(table), 'zh')).toEqual([2, 'name', 'lines', '城墙', [{ id: 1, text: '高' }]]);
});

it('gives rows what all have, with their own values in it', () => {
  // With level 1 the cost reads "12: 100, 11: 5" and so becomes a list of goods, and the time
  // becomes the number 60. "{0}" stays, as a column's name begins with a letter.
  const all = { icon: '{kind}_{level}.png', cost: '12: {level}00, 11: 5', tip: '{0} of {level}', time: '{level * 60}' };
  const cost = (gold: number): object[] => [
    { refId: 12, number: gold },
    { refId: 11, number: 5 },
  ];
  // The second row's null kind empties its icon but not its tip, which doesn't name it. The third
  // row's own empty cost wins over the shared one.
  const rows = [['wall', 1], [null, 2], { kind: 'tower', level: 3, cost: [] }];
  expect(tableOf({ all, columns: ['kind', 'level'], rows }).rows).toEqual([
    ['wall', 1, 'wall_1.png', cost(100), '{0} of 1', 60],
    [null, 2, null, cost(200), '{0} of 2', 120],
    ['tower', 3, 'tower_3.png', [], '{0} of 3', 180],
  ]);
});

it('spreads a row with a range over its numbers', () => {
  const rows = [{ id: '52{kind}{level}', kind: '1 to 2', level: '1 to 2', text: '1 to 2 coins', cost: '12: {level}0' }];
  const cost = (gold: number): object[] => [{ refId: 12, number: gold }];
  const spread = [
    [5211, 1, 1, '1 to 2 coins', cost(10)],
    [5212, 1, 2, '1 to 2 coins', cost(20)],
    [5221, 2, 1, '1 to 2 coins', cost(10)],
    [5222, 2, 2, '1 to 2 coins', cost(20)],
  ];
  // Skips the number of columns and their five names.
  expect(packTable(rows).slice(6)).toEqual(spread.flat());
});

it('has rows like others, with what is their own', () => {
  const rows = [
    { id: 1, kind: 'man', power: 10 },
    { id: 2, kind: 'man', power: 22 },
    { id: 31, like: '1 to 2', kind: 'wolf' },
  ];
  const all = { icon: '{kind}.png' };
  // The ids count on from 31 while the models go from 1 to 2. The icon is filled in after copying,
  // so it names the wolf.
  expect(tableOf({ all, rows }).rows.slice(2)).toEqual([
    [31, 'wolf', 10, 'wolf.png'],
    [32, 'wolf', 22, 'wolf.png'],
  ]);
  // Row 2 is found, then 3 is not: models are looked up among the rows as written, not among
  // copies such as 32.
  expect(() => tableOf([...rows, { id: 41, like: '2 to 3', kind: 'cat' }])).toThrow('row 4 is like 3');
});

it.each([
  { table: [{ id: 1 }, { ib: 2 }], fault: 'row 2 lacks "id"' },
  { table: [{ id: 1 }, { id: 2, ib: 2 }], fault: 'row 2 has "ib", which the first row lacks' },
  { table: { columns: ['id', 'name'], rows: [[1, 'a'], [2]] }, fault: 'row 2 has 1 values for 2 columns' },
  { table: { columns: ['id', 'id'], rows: [] }, fault: 'the column "id" is there twice' },
  { table: [{ name: { en: 'Wall' } }], fault: 'needs both "en" and "zh"' },
])('tells that $fault', ({ table, fault }) => {
  expect(() => packTable(table)).toThrow(fault);
});

it('finds rows that name what is not there', () => {
  // Row 1 is fine: 1300003 is a fragment, looked up as hero 1200003. So is row 2, as 0 and null
  // name nothing. In row 3 every link fails, even 200000, since the bounds of goods are exclusive.
  const tables: Record<string, Written> = {
    playerProperty: [{ id: 12 }],
    hero: [{ id: 1_200_003 }],
    soldierType: [{ id: 1, key: 'land' }],
    gift: {
      links: { type: 'soldierType', kind: 'soldierType.key', next: 'goods' },
      columns: ['id', 'type', 'kind', 'next', 'icon', 'reward'],
      rows: [
        [1, 1, 'land', 12, 'icons/gold.png', [{ refId: 12 }, { refId: 1_300_003 }]],
        [2, 0, null, 0, 'res/public/icons/gold.png', [{ refId: 0 }]],
        [3, 2, 'air', 14, 'icons/silver.png', [{ refId: 13 }, { refId: 1_200_004 }, { refId: 200_000 }]],
      ],
    },
  };
  const named = new Map(Object.entries(tables).map(([name, table]) => [name, tableOf(table)]));
  expect(brokenLinks(named, new Set(['icons/gold.png']))).toEqual(
    ['2, its "type"', 'air, its "kind"', '14, its "next"', 'icons/silver.png, its "icon"', '13', '1200004', '200000'].map(
      (fault) => `gift.json, row 3: there is no ${fault.includes('its') ? fault : `${fault}, its "reward.refId"`}`,
    ),
  );
});
