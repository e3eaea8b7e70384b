import { BaseImpl } from '../framework/base/BaseImpl';
import { GameCacheMgr } from '../framework/cache/GameCacheMgr';
import type { GameCache } from '../framework/cache/GameCache';
import { ProtoCoder } from '../framework/net/ProtoCoder';
import type { CacheSubEnum } from '../netProto/CmdInterface';
import { AppNetwork } from './net/AppNetwork';

/** Subscribes the caches that the server doesn't send by itself, when a feature first needs them. */
export class AppGameCacheMgr extends BaseImpl {
  static override readonly __cname: string = 'AppGameCacheMgr';

  private static only: AppGameCacheMgr | undefined;
  static get instance(): AppGameCacheMgr {
    return (AppGameCacheMgr.only ??= new AppGameCacheMgr());
  }

  /** The cache, also when the server couldn't be asked: it is empty then, and the next call asks again. */
  async getSubCache(kind: CacheSubEnum, force = false): Promise<GameCache> {
    const cache: GameCache = GameCacheMgr.instance.getCache(ProtoCoder.getCacheSubName(kind)!);
    if (!cache.isReq || force) await this.subscribe(cache, kind);
    return cache;
  }

  private async subscribe(cache: GameCache, kind: CacheSubEnum): Promise<boolean> {
    const answer = await AppNetwork.instance.send('CmdCacheSubReqMsg', { tlCacheSubEnum: [kind] }, this);
    if (answer) cache.cacheSubEnum = kind;
    return !!answer;
  }

  /** After a reconnect. A cache that can't be renewed loses its rows, so it must be asked for again. */
  async updateSubCache(): Promise<void> {
    for (const cache of GameCacheMgr.instance.getCacheDictionary().values) {
      const kind = cache.cacheSubEnum;
      if (cache.isReq && kind !== undefined && !(await this.subscribe(cache, kind))) cache.isReq = false;
    }
  }
}
