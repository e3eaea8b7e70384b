import { expect, it } from 'vitest';
import { RefCache } from '../../framework/ref/RefCache';
import { RefLoader } from '../../framework/ref/RefLoader';
import { RefMgr } from './RefMgr';

it('finds each table in data/tables, with a row for each key', async () => {
  await RefLoader.init();
  const tables = Object.values(new RefMgr()).filter((each) => each instanceof RefCache);
  expect(tables.length).toBeGreaterThan(10);
  const wrong = tables.filter((table) => {
    const records = RefLoader.getRef(table.name) ?? [];
    return !records.length || table.getTlRef().length !== records.length;
  });
  expect(wrong.map(({ name }) => name)).toEqual([]);
});
