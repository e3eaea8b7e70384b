/*
 * Checks how packed tables become keyed rows, from small archives placed in `RefLoader.refJson`,
 * so that nothing is fetched or unzipped. A cache reads its table at the first request, so the
 * archive must be in place by then. Bad rows and missing tables show up only in the log, which is
 * captured as level and message. The former archive is put back after each case.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { logSink } from '../base/log';
import { RefCache } from './RefCache';
import { RefJson } from './RefJson';
import { RefListCache } from './RefListCache';
import { RefLoader } from './RefLoader';

interface Hero {
  id: number;
  level: number;
  name: string;
}

class HeroRow extends RefJson<Hero> {
  override check(): boolean {
    return this.data.level > 0;
  }

  override reset(): void {
    if (!this.data.name) throw new Error('nameless');
  }
}

const { refJson } = RefLoader;
let lines: string[];

beforeEach(() => {
  lines = [];
  vi.spyOn(logSink, 'write').mockImplementation((level, _, message) => void lines.push(`${level} ${String(message)}`));
  // Three columns, then three values a row. Id 6 fails `check` with level 0 and id 7 makes `reset`
  // throw for its empty name, so three of the five rows survive.
  RefLoader.refJson = {
    heroes: [3, 'id', 'level', 'name', 5, 1, 'Ada', 5, 2, 'Ada the Old', 6, 0, 'Bo', 7, 1, '', 1, 1, 'Cy'],
  };
});
afterEach(() => {
  RefLoader.refJson = refJson;
  vi.restoreAllMocks();
});

it.each([
  { columns: ['id', 'name', 'name_haiwai'], row: { id: 1, name: 3, name_haiwai: 2 } },
  { columns: ['id', 'name_haiwai', 'name'], row: { id: 1, name: 2, name_haiwai: 3 } },
  { columns: ['id', 'name_haiwai', 'title'], row: { id: 1, name_haiwai: 2, title: 3 } },
])('gives the overseas value of $columns the name of its base, to all who read', ({ columns, row }) => {
  // The values are 1, 2, 3 by position, so the result shows which column name each one got. With
  // both 'name' and 'name_haiwai' present the two names swap, whichever comes first; without a
  // 'name' column nothing moves.
  RefLoader.refJson = { texts: [3, ...columns, 1, 2, 3] };
  expect(new RefCache('texts', ['id'], RefJson).getData(1)).toEqual(row);
  expect(new RefCache('texts', ['name_haiwai'], RefJson).getTlRef()[0]!.data).toEqual(row);
});

it('leaves out fields that are null', () => {
  RefLoader.refJson = { texts: [3, 'id', 'name', 'icon', 1, null, ''] };
  expect(new RefCache('texts', ['id'], RefJson).getData(1)).toStrictEqual({ id: 1, icon: '' });
});

it('has blank texts and empty lists where rows promise them', () => {
  RefLoader.refJson = {
    texts: [5, 'id', 'name', 'icon', 'cost', 'gain', 1, null, null, null, null, 2, 'Bo', 'bo.png', [5], [6]],
  };
  const texts = new RefCache('texts', ['id'], RefJson);
  // Has to be set before the first read, as gaps are filled once while loading. `range` is no
  // column at all and still becomes [], while `icon` and `gain` aren't promised and stay absent.
  texts.promised = { lists: 'cost range', texts: 'name' };
  expect(texts.getTlRef().map(({ data }) => data)).toStrictEqual([
    { id: 1, name: '', cost: [], range: [] },
    { id: 2, name: 'Bo', icon: 'bo.png', cost: [5], gain: [6], range: [] },
  ]);
});

// Only the first case has an `id` to stand in for its single missing key, so its rows are found by
// 7 and 8. Rows with no key value get places such as #1 and #2, which keeps them from overwriting
// each other.
it.each([
  { columns: ['id', 'name'], keys: ['site'], found: { 7: 'a', 8: 'b' } },
  { columns: ['place', 'name'], keys: ['site'], found: {} },
  { columns: ['place', 'name'], keys: ['site', 'level'], found: {} },
  { columns: ['site', 'name'], keys: ['site', 'level'], found: {} },
])('keeps all rows of $columns, whose key should be $keys', ({ columns, keys, found }) => {
  RefLoader.refJson = { texts: [2, ...columns, 7, 'a', 8, 'b'] };
  const [single, listed] = [new RefCache('texts', keys, RefJson), new RefListCache('texts', keys, RefJson)];
  expect(single.getTlRef().map(({ data }) => data['name'])).toEqual(['a', 'b']);
  expect(listed.getAll().values.flat()).toHaveLength(2);
  for (const [key, name] of Object.entries(found)) {
    expect(single.getData(Number(key))).toMatchObject({ site: Number(key), name });
    expect(listed.get(Number(key))).toHaveLength(1);
  }
});

it('leaves out rows that are wrong or throw, and keeps all others', () => {
  const heroes = new RefCache('heroes', ['id', 'level'], HeroRow);
  expect(heroes.get({ id: 5, level: 2 })?.data.name).toBe('Ada the Old');
  expect(heroes.getTlRef().map(({ data }) => data.name)).toEqual(['Ada', 'Ada the Old', 'Cy']);
  expect(lines).toEqual(['log 加载数据错误:heroes', 'log 加载数据错误:heroes']);
  expect(heroes.loadStatus).toBe(2);
  expect(RefCache.RefCacheDic.get('heroesidlevel')).toBe(heroes);
  // @ts-expect-error There is no such column
  expect(heroes.get({ id: 5, lvl: 2 }, false)).toBeUndefined();
});

it('lists the rows that share a key', () => {
  const heroes = new RefListCache('heroes', ['id'], HeroRow);
  expect(heroes.get(5)?.map(({ data }) => data.level)).toEqual([1, 2]);
  expect(heroes.getData(5, 2, 'level')?.name).toBe('Ada the Old');
  expect(heroes.getData(5, 3, 'level')).toBeUndefined();
  // Keys follow the table, 5 before 1; a plain object would list 1 first.
  expect(heroes.getAll().keys).toEqual(['5', '1']);
});

it('tells what it lacks', () => {
  // Plain objects inherit a `constructor`, so this name proves that only a table's own entry
  // counts. The missing table is logged once for all four requests.
  const ghosts = new RefCache('constructor', ['id'], RefJson);
  expect([ghosts.get(1), ghosts.get({ id: 2 }), ghosts.get(3, false), ghosts.getTlRef()]).toEqual([
    undefined,
    undefined,
    undefined,
    [],
  ]);
  expect(lines).toEqual(['log 没有这个表:constructor', 'warn === 配置错误:constructor 1', 'warn === 配置错误:constructor 2']);
});
