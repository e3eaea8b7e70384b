import { BaseImpl } from '../framework/base/BaseImpl';
import { only } from '../framework/base/only';
import { GameCacheMgr } from '../framework/cache/GameCacheMgr';
import type { CacheName, CacheOf } from '../framework/cache/GameCacheMgr';
import type { GameCache } from '../framework/cache/GameCache';
import { ProtoCoder } from '../framework/net/ProtoCoder';
import type { CacheSubEnum } from '../netProto/CmdInterface';
import { AppNetwork } from './net/AppNetwork';

type Kinds = typeof CacheSubEnum;
type KindName<K extends CacheSubEnum> = { [N in keyof Kinds]: Kinds[N] extends K ? N : never }[keyof Kinds];
/** What is subscribed with a kind, "CmdTech" with `Sub_CmdTechEnum`. */
type SubCacheOf<K extends CacheSubEnum> = KindName<K> extends `Sub_${infer N extends CacheName}Enum` ? CacheOf<N> : never;

/** Subscribes the caches that the server doesn't send by itself, when a feature first needs them. */
export class AppGameCacheMgr extends BaseImpl {
  static override readonly __cname: string = 'AppGameCacheMgr';

  static get instance(): AppGameCacheMgr {
    return only(AppGameCacheMgr);
  }

  /** Could not be renewed after the last reconnect, and may hold rows that the server has deleted. */
  private readonly outdated = new Set<GameCache>();

  /** The cache, also when the server couldn't be asked: then the next call asks again. */
  async getSubCache<K extends CacheSubEnum>(kind: K, force = false): Promise<SubCacheOf<K>> {
    const cache = GameCacheMgr.instance.getCache(ProtoCoder.getCacheSubName(kind) as CacheName) as GameCache;
    if (!cache.isReq || force || this.outdated.has(cache)) await this.subscribe(cache, kind);
    return cache as unknown as SubCacheOf<K>;
  }

  private async subscribe(cache: GameCache, kind: CacheSubEnum): Promise<boolean> {
    const answer = await AppNetwork.instance.send('CmdCacheSubReqMsg', { tlCacheSubEnum: [kind] }, this);
    if (!answer) return false;
    cache.cacheSubEnum = kind;
    if (this.outdated.delete(cache)) cache.fixCacheByLastCacheKey();
    return true;
  }

  /** After a reconnect. Answers the caches that couldn't be renewed: they keep their rows until somebody needs them. */
  async updateSubCache(): Promise<ReadonlySet<GameCache>> {
    this.outdated.clear();
    for (const cache of GameCacheMgr.instance.getCacheDictionary().values) {
      const kind = cache.cacheSubEnum;
      if (kind !== undefined && !(await this.subscribe(cache, kind))) this.outdated.add(cache);
    }
    return this.outdated;
  }
}
