/*
 * Checks how pooled objects are handed out and taken back, and how pools are shared by name, using
 * small markers that show whether they are in use. A pool fills only through returns, so the cases
 * first take objects out and then give them back in a chosen order. Log output is captured as
 * text, because refusals and mismatches are reported there and not thrown.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { logSink } from '../base/log';
import { PoolCache } from './PoolCache';
import { PoolMgr } from './PoolMgr';

interface Marker {
  text: string;
  shown: boolean;
  texture?: { label: string };
}

class PoolCacheMarker extends PoolCache<Marker, [text: string]> {
  static override readonly __cname: string = 'PoolCacheMarker';

  constructor(private readonly options?: { name: string; sign: string }) {
    super();
  }

  protected override onCreate(): Marker {
    return { text: '', shown: false };
  }

  protected override onGet(marker: Marker, text: string): void {
    marker.text = `${this.options?.sign ?? ''}${text}`;
    marker.shown = true;
  }

  protected override onRemove(marker: Marker): void {
    marker.shown = false;
  }
}

/**
 * Differs from its parent in `__cname` alone, which is what the manager files pools by. A plain
 * PoolCacheMarker is no instance of it, so asking for this class under a taken name fails the
 * assertion.
 */
class PoolCacheOther extends PoolCacheMarker {
  static override readonly __cname: string = 'PoolCacheOther';
}

let log: string[];

beforeEach(() => {
  log = [];
  vi.spyOn(logSink, 'write').mockImplementation((_, ...parts) => void log.push(parts.join(' ')));
});

afterEach(() => void vi.restoreAllMocks());

it('hands out what came back last, and notes when it came', () => {
  const pool = new PoolCacheMarker();
  vi.spyOn(Date, 'now').mockReturnValue(5000);
  const [first, second] = [pool.getFromPool('a'), pool.getFromPool('b')];
  pool.returnToPool(second);
  pool.returnToPool(first);
  expect([first.shown, pool.pool, pool.pushTime.get(first)]).toEqual([false, [second, first], 5000]);
  expect(pool.getFromPool('c')).toBe(first);
  expect([first, pool.pushTime.keys]).toEqual([{ text: 'c', shown: true }, [second]]);
});

it('takes back only what it has handed out', () => {
  const pool = new PoolCacheMarker();
  const [returned, forgotten] = [pool.getFromPool('a'), pool.getFromPool('b')];
  forgotten.texture = { label: 'res/flag.png' };
  pool.clearToPool(forgotten);
  // The second return of the same marker finds it gone from `outOfPoolMap`, so it is refused and
  // can't be handed out twice. The forgotten one is refused too, and its label is logged as well.
  for (const marker of [returned, returned, forgotten, undefined]) pool.returnToPool(marker);
  expect(pool.pool).toEqual([returned]);
  const warning = 'PoolCacheMarker 池中没有此对象';
  expect(log).toEqual([warning, warning, 'PoolCacheMarker res/flag.png', 'PoolCacheMarker returnToPool null']);
});

it('keeps one pool for each name, whatever class is asked for', () => {
  const pools = new PoolMgr();
  const red = pools.getPoolCache(PoolCacheMarker, { name: 'red', sign: '!' });
  const plain = pools.getPoolCache(PoolCacheMarker);
  expect([red.getFromPool('a').text, plain.getFromPool('a').text]).toEqual(['!a', 'a']);
  expect(pools.getPoolCache(PoolCacheMarker)).toBe(plain);
  expect(pools.getTlPoolCache(PoolCacheMarker)).toEqual([red, plain]);
  expect([pools.getTlPoolCache(PoolCacheOther), log]).toEqual([undefined, []]);
  // The name "red" is looked up before the class matters, so the old pool comes back and the new
  // sign is ignored.
  expect(pools.getPoolCache(PoolCacheOther, { name: 'red', sign: '?' })).toBe(red);
  expect(log).toEqual(['Assertion failed: PoolMgr"red" is a PoolCacheMarker, not a PoolCacheOther']);
});
