import { guarded, loader } from '../../engine';
import { BaseImpl } from '../base/BaseImpl';
import { forget, only } from '../base/only';
import { TDic } from '../collection/TDic';
import { ProtoCoder } from '../net/ProtoCoder';
import type { CacheDescriptions } from '../net/Schema';
import { LoadUtil } from '../utils/LoadUtil';
import { GameCache } from './GameCache';
import { LocalGameCache } from './LocalGameCache';

/** Rows and keys by the names of their caches; the game's layer fills it in. */
// oxlint-disable-next-line typescript/no-empty-interface
export interface CacheTable {}

export type CacheName = keyof CacheTable & string;
export type RowOf<N extends CacheName> = CacheTable[N] extends { row: infer R extends object } ? R : never;
export type CacheOf<N extends CacheName> = CacheTable[N] extends { row: infer R extends object; key: infer K extends object }
  ? GameCache<R, K>
  : never;

export interface CmdCacheOperaterList {
  readonly cacheEnum: number;
  readonly tlCmdCacheOperater: readonly { readonly enumCacheOperaterType: number; readonly tlData: readonly Uint8Array[] }[];
}

/** What messages bring operations in. */
interface Wrapper<Row = object> {
  readonly cmdCacheOperaterList: CmdCacheOperaterList | null;
  /** Only a type. */
  readonly row?: Row;
}

const DESCRIPTION = 'res/protoCache.json';
/** Names of the fields that hold wrappers. */
const WRAPPER = /.CacheAppMsg$/;
const SUBSCRIPTION = 'CmdCacheSubRspMsg';

enum Operation {
  update = 1,
  delete = 2,
  updateByField = 3,
}

/** All caches of the server's state. */
export class GameCacheMgr extends BaseImpl {
  static override readonly __cname: string = 'GameCacheMgr';

  static get instance(): GameCacheMgr {
    return only(GameCacheMgr);
  }

  private readonly caches = new TDic<GameCache>();
  private readonly localCaches = new TDic<LocalGameCache>();
  private readonly names = new Map<number, string>();
  private descriptions: CacheDescriptions = {};

  // ---- Start ----

  /** Asks until it is there. */
  async loadProtoCache(): Promise<boolean> {
    await LoadUtil.untilLoaded(DESCRIPTION, 'json');
    return LoadUtil.isLoadedByUrl(DESCRIPTION);
  }

  /** To be called once the description and the protocol are loaded. */
  init(): void {
    this.descriptions = LoadUtil.getRes<CacheDescriptions>(DESCRIPTION) ?? this.descriptions;
    loader.drop(DESCRIPTION);
    for (const [name, value] of ProtoCoder.members('CacheEnum')) this.names.set(value, name.replace('Enum', ''));
  }

  override destroy(): void {
    this.caches.work((cache) => cache.destroy());
    this.caches.clear();
    this.localCaches.clear();
    forget(this);
    super.destroy();
  }

  // ---- Reading ----

  /** Made at its first use. */
  getCache<N extends CacheName>(name: N): CacheOf<N> {
    return this.cacheNamed(name) as unknown as CacheOf<N>;
  }

  private cacheNamed(name: string): GameCache {
    let cache = this.caches.get(name);
    if (!cache) this.caches.set(name, (cache = new GameCache(name, this.getCacheMessage(name))));
    return cache;
  }

  getLocalCache(name: string): LocalGameCache {
    let cache = this.localCaches.get(name);
    if (!cache) this.localCaches.set(name, (cache = new LocalGameCache(name)));
    return cache;
  }

  /** Null while nothing is known of the cache. */
  get<N extends CacheName>(name: N, key?: unknown): RowOf<N> | undefined | null {
    return this.caches.has(name) ? (this.caches.get(name)!.get(key) as RowOf<N> | undefined) : null;
  }

  getValues<N extends CacheName>(name: N): RowOf<N>[] | null {
    return this.caches.has(name) ? (this.caches.get(name)!.getValues() as RowOf<N>[]) : null;
  }

  getCacheDictionary(): TDic<GameCache> {
    return this.caches;
  }

  getCacheMessage(name: string): CacheDescriptions[string] | undefined {
    return Object.hasOwn(this.descriptions, name) ? this.descriptions[name] : undefined;
  }

  /** Whether a cache must be subscribed before it accepts anything. */
  isCacheSubEnumById(value: number): boolean {
    return ProtoCoder.getCacheSubName(value) !== undefined;
  }

  /** The cache of a kind if it is subscribed. */
  getTheSubCache(value: number): GameCache | null {
    const name = ProtoCoder.getCacheSubName(value);
    const cache = name === undefined ? undefined : this.cacheNamed(name);
    return cache?.isReq ? cache : null;
  }

  // ---- The server's operations ----

  /** Applies all operations that a message brings. */
  updateCacheByReceiveData(message: object, messageName: string, requestName?: string): void {
    const fields = message as Record<string, unknown>;
    if (messageName === SUBSCRIPTION) {
      for (const list of fields.cmdCacheOperaterList as CmdCacheOperaterList[])
        this.handleCmdCacheOperaterList(list, messageName, requestName);
      return;
    }
    // A decoded message has its lists first, but who hears of a building may look at the technology that came before it
    for (const name of ProtoCoder.fieldNames(messageName)) {
      if (!WRAPPER.test(name)) continue;
      for (const wrapper of [fields[name]].flat() as (Wrapper | null)[])
        if (wrapper?.cmdCacheOperaterList)
          this.handleCmdCacheOperaterList(wrapper.cmdCacheOperaterList, messageName, requestName);
    }
  }

  handleCmdCacheOperaterList(
    { cacheEnum, tlCmdCacheOperater }: CmdCacheOperaterList,
    messageName: string,
    _requestName?: string,
  ): void {
    const name = this.names.get(cacheEnum);
    if (name === undefined) {
      this.error(`handleCmdCacheOperaterList cacheEnum null: ${cacheEnum}`);
      return;
    }
    const cache = this.cacheNamed(name);
    if (messageName === SUBSCRIPTION) cache.isReq = true;
    else if (!cache.isReq && this.isCacheSubEnumById(cacheEnum)) return;
    for (const { enumCacheOperaterType, tlData } of tlCmdCacheOperater) this.apply(cache, enumCacheOperaterType, tlData);
  }

  private apply(cache: GameCache, operation: number, data: readonly Uint8Array[]): void {
    if (!data.length || Operation[operation] === undefined) return;
    // One that can't be read must not cost the others
    for (const each of data) guarded(this.applyOne, this, cache, operation, each);
    cache.actionAfter();
  }

  private applyOne(cache: GameCache, operation: Operation, data: Uint8Array): void {
    if (operation === Operation.update) cache.updateByUint8Array(data);
    else if (operation === Operation.delete) cache.deleteByUint8Array(data);
    else cache.updateByField(ProtoCoder.decodeDataByName('CmdCacheUpdateByField', data));
  }

  /** The rows that a wrapper brings, without applying them. */
  parseCacheData<Row extends object>(wrapper: Wrapper<Row> | null | undefined): Row[] {
    const list = wrapper?.cmdCacheOperaterList;
    const name = list && this.names.get(list.cacheEnum);
    if (!name) return [];
    return list.tlCmdCacheOperater.flatMap(({ tlData }) => tlData.map((data) => ProtoCoder.decodeDataByName<Row>(name, data)));
  }

  // ---- All of them ----

  clearOne(name: string): boolean {
    this.caches.get(name)?.clear();
    return this.caches.has(name);
  }

  clearAll(): void {
    this.caches.work((cache) => cache.clear());
    this.localCaches.work((cache) => cache.clear());
  }

  /** Before the server's state is sent anew. */
  updateLastCacheKeyAll(): void {
    this.caches.work((cache) => cache.updateLastCacheKey());
  }

  /** Afterwards: what the server hasn't sent again is gone, except from caches that couldn't be renewed yet. */
  fixCacheByLastCacheKeyAll(outdated: ReadonlySet<GameCache> = new Set()): void {
    this.caches.work((cache) => {
      if (!outdated.has(cache)) cache.fixCacheByLastCacheKey();
    });
  }

  removeCallerListenerAll(caller: object): void {
    this.caches.work((cache) => cache.eventProxy.removeCallerListener(caller));
  }
}
