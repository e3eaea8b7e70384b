/*
 * Checks when a pool of skeletons gives its textures back: only when all figures made from the
 * file are in the pool again, and not while one has yet to load. `loader.free` is replaced by a
 * list of addresses, so nothing is really freed and the tests can read what would have been.
 */
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { loader } from '../../engine';
import { PoolMgr } from '../../framework/pool/PoolMgr';
import { PoolCacheSkeleton } from './PoolCacheSkeleton';

const FIGURE = 'res/public/ren.sk';

let pool: PoolCacheSkeleton;
let freed: string[];

beforeEach(() => {
  pool = new PoolMgr().getPoolCache(PoolCacheSkeleton, { name: FIGURE });
  freed = [];
  vi.spyOn(loader, 'free').mockImplementation((address) => void freed.push(address));
  onTestFinished(() => {
    vi.restoreAllMocks();
    for (const skeleton of pool.pool) skeleton.destroy();
  });
});

it('frees the textures once the last figure has come back, and lets it play anew', async () => {
  const figures = [pool.getFromPool(), pool.getFromPool()];
  await Promise.all(figures.map(({ loaded }) => loaded));
  expect(figures.map(({ playing }) => playing)).toEqual([true, true]);
  pool.returnToPool(figures[0]);
  // Two figures use the template but only one is in the pool, so nothing is freed until the second
  // comes back.
  expect([figures[0]!.playing, freed]).toEqual([false, []]);
  pool.returnToPool(figures[1]);
  expect(freed).toEqual(['res/public/ren.atlas']);
  expect(pool.getFromPool().playing).toBe(true);
  pool.returnToPool(figures[1]);
});

it('takes back figures that are still loading', async () => {
  const warn = vi.spyOn(pool, 'warn').mockReturnValue();
  const early = pool.getFromPool();
  pool.returnToPool(early);
  // Without a template yet there is only the warning. No later return follows, so the test calls
  // `clearTextureRes` itself after loading.
  expect([warn.mock.calls.length, freed]).toEqual([1, []]);
  await early.loaded;
  pool.clearTextureRes();
  expect(freed).toEqual(['res/public/ren.atlas']);
});
