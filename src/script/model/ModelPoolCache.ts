import { clock, guarded, loader } from '../../engine';
import { PackageMgr } from '../../framework/packages/PackageMgr';
import { FW } from '../../framework/FW';
import type { PoolMgr } from '../../framework/pool/PoolMgr';
import type { UIObject } from '../../uikit';
import { PoolCacheSkeleton } from '../pool/PoolCacheSkeleton';
import { ModelImpl } from './ModelImpl';
import { only } from '../../framework/base/only';

type PoolClass = Parameters<PoolMgr['getTlPoolCache']>[0];

/** Milliseconds between two sweeps, and between two looks at the memory. */
const SWEEP = 10_000;
const MEMORY_CHECK = 1000;
/** Bytes of all textures together above which everything goes that nobody uses. */
const MOST_TEXTURES = 256 * 1024 * 1024;

/** Keeps pools and textures from growing without end. What is in use is never touched. */
export class ModelPoolCache extends ModelImpl {
  static override readonly __cname: string = 'ModelPoolCache';

  /** Milliseconds that an object may lie in its pool. */
  static readonly clearPoolTime = 60_000;
  /** Classes whose pools are swept, besides that of the views. Each is added beside its definition. */
  static readonly poolClasses: PoolClass[] = [];

  static get instance(): ModelPoolCache {
    return only(ModelPoolCache);
  }

  private _isAddPoolLoop = false;

  /** From the first time on it goes on in the login scene too. */
  onEnterGame(): void {
    if (this._isAddPoolLoop) return;
    this._isAddPoolLoop = true;
    clock.loop(SWEEP, this, this.loopCheckPool);
    clock.loop(MEMORY_CHECK, this, this.checkResourceGpuMemory);
  }

  // ---- What has lain idle for long ----

  loopCheckPool(): void {
    const before = countIdle();
    this.clearUIPool();
    for (const poolClass of ModelPoolCache.poolClasses) this.clearPool(poolClass);
    this.log(`pool = ${before} nowUIPoolCount = ${countIdle()}`);
  }

  /** The textures of a package go with the last pooled view of an address, unless others use them. */
  clearUIPool(): void {
    PackageMgr.getUIPool().work((views, address) => {
      if (!views.length) return;
      this.destroyViews(
        address,
        takeOld(views, (view) => view.__recoverPoolTime),
      );
      if (!views.length && !FW.PackageMgr.isHaveUseTexture(address)) FW.PackageMgr.clearTextureResByUrl(address);
    });
  }

  clearPool(poolClass: PoolClass): void {
    for (const { pool, pushTime } of FW.PoolMgr.getTlPoolCache(poolClass) ?? [])
      for (const object of takeOld(pool, (each) => pushTime.get(each))) {
        pushTime.remove(object);
        destroy(object);
      }
  }

  // ---- All that is idle ----

  checkResourceGpuMemory(): void {
    if (loader.textureBytes > MOST_TEXTURES) this.clearUnusedResourcesTex();
  }

  clearUnusedResourcesTex(): void {
    this.coerceClearUI();
    this.coerceAllCustomPool();
    this.clearSkeletonPoolTexture();
    this.clearResoureImage();
  }

  coerceClearUI(): void {
    PackageMgr.getUIPool().work((views, address) => this.destroyViews(address, views.splice(0)));
  }

  coerceAllCustomPool(): void {
    for (const poolClass of ModelPoolCache.poolClasses) this.coerceClearPool(poolClass);
  }

  coerceClearPool(poolClass: PoolClass): void {
    for (const { pool, pushTime } of FW.PoolMgr.getTlPoolCache(poolClass) ?? []) {
      pushTime.clear();
      pool.splice(0).forEach(destroy);
    }
  }

  /** Idle skeletons stay, and get their textures back when they are shown. */
  clearSkeletonPoolTexture(): void {
    for (const pool of FW.PoolMgr.getTlPoolCache(PoolCacheSkeleton) ?? []) pool.clearTextureRes();
  }

  clearResoureImage(): void {
    loader.freeUnused();
  }

  private destroyViews(address: string, views: readonly UIObject[]): void {
    for (const view of views)
      if (view.destroyed) this.error(`destroyed in its pool: ${address}`);
      else destroy(view);
  }
}

/** Takes out what has lain there for long, before any of it is destroyed: that may call for objects of the same pool. */
function takeOld<T>(pool: T[], timeOf: (object: T) => number | undefined): T[] {
  const latest = Date.now() - ModelPoolCache.clearPoolTime;
  const old: T[] = [];
  for (let i = pool.length - 1; i >= 0; i--) if ((timeOf(pool[i]!) ?? 0) <= latest) old.push(...pool.splice(i, 1));
  return old;
}

function destroy(object: { destroy?: () => void }): void {
  if (object.destroy) guarded(object.destroy, object);
}

function countIdle(): number {
  let count = 0;
  PackageMgr.getUIPool().work((views) => (count += views.length));
  for (const poolClass of ModelPoolCache.poolClasses)
    for (const { pool } of FW.PoolMgr.getTlPoolCache(poolClass) ?? []) count += pool.length;
  return count;
}

export const model = ModelPoolCache;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelPoolCache: ModelPoolCache;
  }
}
