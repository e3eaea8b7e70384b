/*
 * Checks the sweeping of idle objects against a wall clock that stands still: Date.now returns
 * `now`, which the tests move by hand, while advance lets the engine's timers run. Views from the
 * package pool and arrows from a sample pool class go through the same steps, so that both ways of
 * clearing are held to the same rules. The list of swept classes is static and outlives a test, so
 * each test adds the sample class and takes it out again.
 */
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { advance, expectReport } from '../../../tests/kit';
import { freshFramework } from '../../../tests/kit/framework';
import { clock, loader } from '../../engine';
import { PackageMgr } from '../../framework/packages/PackageMgr';
import { FW } from '../../framework/FW';
import { PoolCache } from '../../framework/pool/PoolCache';
import type { Component } from '../../uikit';
import { Root } from '../../uikit';
import { ModelPoolCache } from './ModelPoolCache';

class PoolCacheArrow extends PoolCache<{ destroyed: boolean; destroy(): void }> {
  static override readonly __cname: string = 'PoolCacheArrow';
  protected override onCreate() {
    return {
      destroyed: false,
      // Only leaves a mark, so that a test can see which objects were destroyed, just as it reads
      // `destroyed` on a view.
      destroy() {
        this.destroyed = true;
      },
    };
  }
}

const FIRE = 'ui://effect_burn/com_burn';
const FIRE_PICTURE = 'res/ui/effect_burn_atlas0.webp';

let model: ModelPoolCache;
let now: number;

const fire = async (): Promise<Component> => (await FW.PackageMgr.getOrCreateCom(FIRE))!;
const isPictureLoaded = (): boolean => loader.textureSizes().some(({ address }) => address === FIRE_PICTURE);

beforeEach(async () => {
  await freshFramework();
  model = new ModelPoolCache();
  now = Date.now();
  vi.spyOn(Date, 'now').mockImplementation(() => now);
  // The pictures of other tests would not come back, since nothing draws them
  vi.spyOn(loader, 'freeUnused').mockReturnValue();
  ModelPoolCache.poolClasses.push(PoolCacheArrow);
  // The pools are emptied while the class is still listed, since the model finds custom pools
  // through that list. The mocks go last, so that this clearing doesn't reach the real freeUnused
  // either.
  onTestFinished(() => {
    clock.clearAll(model);
    model.clearUnusedResourcesTex();
    ModelPoolCache.poolClasses.length = 0;
    vi.restoreAllMocks();
  });
});

it('destroys what has lain idle for a minute, and nothing younger or in use', async () => {
  const arrows = FW.PoolMgr.getPoolCache(PoolCacheArrow);
  const views = [await fire(), await fire(), await fire(), await fire()];
  const shots = [1, 2, 3, 4].map(() => arrows.getFromPool());
  const giveBack = (index: number): void => {
    FW.PackageMgr.returnToPool2(views[index]);
    arrows.returnToPool(shots[index]);
  };
  giveBack(0);
  giveBack(1);
  // An idle object without a time counts as returned at 0 and is therefore older than any limit.
  views[1]!.__recoverPoolTime = undefined;
  arrows.pushTime.remove(shots[1]!);
  now += 1;
  giveBack(2);
  // The first objects have now lain for 1 + 59,999 = 60,000 ms, which is just enough to go. The
  // third ones have lain for 59,999 ms and stay.
  now += 59_999;
  model.loopCheckPool();
  for (const objects of [views, shots]) expect(objects.map(({ destroyed }) => destroyed)).toEqual([true, true, false, false]);
  expect([arrows.pool, arrows.pushTime.keys]).toEqual([[shots[2]], [shots[2]]]);
  // This takes the view out of its pool again. The forced clearing below must therefore spare it,
  // but not the arrow that is still idle.
  expect(await fire()).toBe(views[2]);

  model.clearUnusedResourcesTex();
  for (const objects of [views, shots]) expect(objects[3]!.destroyed).toBe(false);
  expect([views[2]!.destroyed, shots[2]!.destroyed, arrows.pool, arrows.pushTime.keys]).toEqual([false, true, [], []]);
  // Views in use are out of the model's reach, so the test has to dispose of them itself.
  views[2]!.dispose();
  views[3]!.dispose();
});

it('frees the textures of a package once none of its views is left on the stage', async () => {
  await loader.load(FIRE_PICTURE, 'image', { ignoreCache: true });
  const [shown, pooled] = [await fire(), await fire()];
  Root.instance.addChild(shown);
  // Moves the clock by the full limit after the return, so that the given view is just old enough
  // to go, and tells whether the picture outlived it.
  const sweep = async (view: Component): Promise<boolean> => {
    FW.PackageMgr.returnToPool2(view);
    now += ModelPoolCache.clearPoolTime;
    model.loopCheckPool();
    await advance(50);
    return isPictureLoaded();
  };
  expect([await sweep(pooled), pooled.destroyed]).toEqual([true, true]);
  // Hidden, it may be shown again at any time
  shown.visible = false;
  expect(await sweep(await fire())).toBe(true);
  expect(await sweep(shown)).toBe(false);
});

it('drops a view that somebody has destroyed in its pool', async () => {
  const view = await fire();
  FW.PackageMgr.returnToPool2(view);
  view.dispose();
  // The view must be reported by its address and dropped, not destroyed a second time.
  model.coerceClearUI();
  expectReport(FIRE);
  expect(PackageMgr.getUIPool().get(FIRE)).toEqual([]);
});

it('clears everything idle above 256 MiB of textures, looking once a second however often the game is entered', async () => {
  // Exactly 256 * 1024 * 1024 bytes are still allowed; one byte more, further down, starts the
  // clearing.
  const bytes = vi.spyOn(loader, 'textureBytes', 'get').mockReturnValue(268_435_456);
  const arrows = FW.PoolMgr.getPoolCache(PoolCacheArrow);
  arrows.returnToPool(arrows.getFromPool());
  model.onEnterGame();
  const timers = clock.timerCount;
  model.onEnterGame();
  expect(clock.timerCount).toBe(timers);
  // Covers the first look at 1000 ms, and the next advance the second one at 2000 ms. The sweep
  // for age is due only after 10,000 ms, so only the look at the memory can empty the pool here.
  await advance(1100);
  expect(arrows.pool).toHaveLength(1);
  bytes.mockReturnValue(268_435_457);
  await advance(1000);
  expect(arrows.pool).toHaveLength(0);
  expect(loader.freeUnused).toHaveBeenCalledOnce();
});
