import { expect, it } from 'vitest';
import { RefCache } from '../../framework/ref/RefCache';
import { RefListCache } from '../../framework/ref/RefListCache';
import { RefLoader } from '../../framework/ref/RefLoader';
import { RefMgr } from './RefMgr';

it('finds each table in data/tables, with a place for each row', async () => {
  await RefLoader.init();
  const tables = Object.values(new RefMgr()).filter((each) => each instanceof RefCache || each instanceof RefListCache);
  expect(tables.length).toBeGreaterThan(10);
  const wrong = tables.filter((table) => {
    const records = RefLoader.getRef(table.name) ?? [];
    return !records.length || table.getAll().values.flat().length !== records.length;
  });
  expect(wrong.map(({ name }) => name)).toEqual([]);
});
