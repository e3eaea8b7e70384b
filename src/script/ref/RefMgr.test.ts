import { expect, it } from 'vitest';
import { useTables } from '../../../tests/kit/tables';
import { RefCache } from '../../framework/ref/RefCache';
import { RefListCache } from '../../framework/ref/RefListCache';
import { RefLoader } from '../../framework/ref/RefLoader';
import { Game } from '../Game';

it('reads each table in data/tables, and has a place for each row', async () => {
  await RefLoader.init();
  const archive = RefLoader.getRefJson();
  useTables({});
  RefLoader.refJson = archive;
  const unread = new Set(Object.keys(archive));
  expect(unread.size).toBeGreaterThan(10);
  for (const table of Object.values(Game.RefMgr)) {
    if (!(table instanceof RefCache || table instanceof RefListCache) || !unread.delete(table.name)) continue;
    const rows = table.getAll().values.flat();
    expect(rows, table.name).toHaveLength(RefLoader.getRef(table.name)!.length);
  }
  expect([...unread]).toEqual([]);
});
