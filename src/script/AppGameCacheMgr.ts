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
    if (force) await this.ask([kind]);
    else await this.subscribe([kind]);
    return cacheOf(kind) as unknown as SubCacheOf<K>;
  }

  /** Has the server send the caches that it doesn't keep up to date yet. False if it couldn't be asked. */
  async subscribe(kinds: readonly CacheSubEnum[]): Promise<boolean> {
    const missing = kinds.filter((kind) => !cacheOf(kind).isReq || this.outdated.has(cacheOf(kind)));
    return !missing.length || this.ask(missing);
  }

  private async ask(kinds: readonly CacheSubEnum[]): Promise<boolean> {
    if (!(await AppNetwork.instance.sendQuiet('CmdCacheSubReqMsg', { tlCacheSubEnum: kinds }, this))) return false;
    for (const kind of kinds) {
      const cache = cacheOf(kind);
      cache.cacheSubEnum = kind;
      if (this.outdated.delete(cache)) cache.fixCacheByLastCacheKey();
    }
    return true;
  }

  /** After a reconnect. Answers the caches that couldn't be renewed: they keep their rows until somebody needs them. */
  async updateSubCache(): Promise<ReadonlySet<GameCache>> {
    this.outdated.clear();
    for (const cache of GameCacheMgr.instance.getCacheDictionary().values) {
      const kind = cache.cacheSubEnum;
      if (kind !== undefined && !(await this.ask([kind]))) this.outdated.add(cache);
    }
    return this.outdated;
  }
}

const cacheOf = (kind: CacheSubEnum): GameCache =>
  GameCacheMgr.instance.getCache(ProtoCoder.getCacheSubName(kind) as CacheName) as GameCache;
