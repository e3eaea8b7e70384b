import type { Schema } from '../../src/framework/net/Schema';
import type { Caches } from '../../src/netProto/messages';
import { EnumCacheOperaterType } from '../../src/netProto/CmdInterface';
import type { Language } from '../../tools/tables/pack';
import { tellIn } from '../interpreter';

export type CacheName = keyof Caches;

export interface Operations {
  cacheEnum: number;
  tlCmdCacheOperater: { enumCacheOperaterType: number; tlData: Uint8Array[] }[];
}

/** What something has changed, by cache. */
export type Changes = Map<CacheName, Operations>;

/** One player's records, in memory. What changes is told as operations. */
export class Store {
  /** In which the player plays. */
  language: Language = 'en';

  private changes: Changes | undefined;
  private readonly caches = new Map<CacheName, Map<string, object>>();
  private readonly numbers: ReadonlyMap<string, number>;

  /** Plain data, since it outlives the code that reads it. */
  private readonly notes = new Map<string, object>();

  constructor(private readonly schema: Schema) {
    this.numbers = new Map(schema.members('CacheEnum').map(([name, value]) => [name.replace('Enum', ''), value]));
  }

  /** Takes over the rows of another one, but for some caches. */
  inherit(former: Store, without: readonly CacheName[]): void {
    for (const [name, rows] of former.caches) if (!without.includes(name)) this.caches.set(name, new Map(rows));
    for (const [name, note] of former.notes) this.notes.set(name, note);
  }

  /** What is remembered of a role although no row has it, such as how often he has done what tasks ask for. */
  note<T extends object>(name: string, begin: () => T): T {
    const known = this.notes.get(name) ?? begin();
    this.notes.set(name, known);
    return known as T;
  }

  get<N extends CacheName>(name: N, key = ''): Caches[N]['row'] | undefined {
    return this.caches.get(name)?.get(key) as Caches[N]['row'] | undefined;
  }

  rows<N extends CacheName>(name: N): Caches[N]['row'][] {
    return [...(this.caches.get(name)?.values() ?? [])] as Caches[N]['row'][];
  }

  /** A message that a row has in bytes, with the name of its class. */
  pack(clazz: string, message: object): { clazz: string; data: Uint8Array } {
    return { clazz, data: this.schema.encode(clazz, message) };
  }

  /** The same for rows and messages that carry one beside their own fields. */
  extend(clazz: string, message: object) {
    return { cmdGameExtend: { clazzName: clazz, message: this.schema.encode(clazz, message) } };
  }

  unpack<T extends object>({ clazz, data }: { clazz: string; data: Uint8Array }): T {
    return this.schema.decode(clazz, data);
  }

  /** Puts a row under its key; a cache of one row needs none. */
  put<N extends CacheName>(name: N, row: Partial<Caches[N]['row']>, key: string | number | bigint = ''): Operations {
    const rows = this.caches.get(name) ?? new Map<string, object>();
    this.caches.set(name, rows);
    const whole = { ...rows.get(String(key)), ...row };
    rows.set(String(key), whole);
    return this.changed(name, EnumCacheOperaterType.CacheOperaterType_Update, this.write(name, whole));
  }

  remove<N extends CacheName>(name: N, key: Caches[N]['key'], text: string | number | bigint): Operations {
    this.caches.get(name)?.delete(String(text));
    return this.changed(name, EnumCacheOperaterType.CacheOperaterType_Delete, this.schema.encode(`${name}_Key`, key));
  }

  /** All rows of a cache. */
  snapshot(name: CacheName): Operations {
    const rows = [...(this.caches.get(name)?.values() ?? [])].map((row) => this.write(name, row));
    return this.operations(name, EnumCacheOperaterType.CacheOperaterType_Update, rows);
  }

  /** Runs something, and answers beside its result what it has changed. */
  watch<R>(work: () => R): [result: R, changes: Changes] {
    const former = this.changes;
    const changes: Changes = new Map();
    this.changes = changes;
    try {
      return [work(), changes];
    } finally {
      this.changes = former;
    }
  }

  /** Something runs that tells the player itself of all that changes. */
  get isWatched(): boolean {
    return !!this.changes;
  }

  /** How many rows of a cache the running work has written or removed so far. */
  countChanges(name: CacheName, kind: EnumCacheOperaterType): number {
    return this.changes?.get(name)?.tlCmdCacheOperater.filter((each) => each.enumCacheOperaterType === kind).length ?? 0;
  }

  private write(name: CacheName, row: object): Uint8Array {
    return this.schema.encode(name, tellIn(this.language, row, this.schema));
  }

  private changed(name: CacheName, kind: EnumCacheOperaterType, data: Uint8Array): Operations {
    const operations = this.operations(name, kind, [data]);
    const before = this.changes?.get(name)?.tlCmdCacheOperater ?? [];
    this.changes?.set(name, { ...operations, tlCmdCacheOperater: [...before, ...operations.tlCmdCacheOperater] });
    return operations;
  }

  private operations(name: CacheName, enumCacheOperaterType: number, tlData: Uint8Array[]): Operations {
    const tlCmdCacheOperater = tlData.length ? [{ enumCacheOperaterType, tlData }] : [];
    return { cacheEnum: this.numbers.get(name)!, tlCmdCacheOperater };
  }
}
