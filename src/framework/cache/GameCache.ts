import { clock, guarded } from '../../engine';
import { BaseImpl } from '../base/BaseImpl';
import type { PlainKey } from '../collection/TDic';
import { EventProxy } from '../event/EventProxy';
import { Func } from '../Func';
import { ProtoCoder } from '../net/ProtoCoder';
import type { CacheDescriptions } from '../net/Schema';

export enum EventType {
  onAdd,
  onUpdate,
  onRemove,
  onChange,
  onRemoveNoCache,
}

/** Rows are objects that stay the same as long as their key does. */
export interface CacheEvents<Row, Key> {
  [EventType.onAdd]: [row: Row];
  /** The changed row, with the new and the former values of the fields that differ; both may be empty. */
  [EventType.onUpdate]: [row: Row, values: Readonly<Partial<Row>>, former: Readonly<Partial<Row>>];
  [EventType.onRemove]: [row: Row];
  /** Once a frame, after all that has happened in it. */
  [EventType.onChange]: [];
  /** The server has deleted what wasn't here. */
  [EventType.onRemoveNoCache]: [key: Key];
}

interface FieldUpdate {
  readonly key: Uint8Array;
  readonly tlCmdCacheFieldData: readonly { readonly fieldNumber: number; readonly data: Uint8Array }[];
}

type Fields = Record<string, unknown>;

/** The client's copy of one kind of the server's records. Only the server's operations change it. */
export class GameCache<Row extends object = object, Key extends object = object> extends BaseImpl {
  static override readonly __cname: string = 'GameCache';

  readonly eventProxy = new EventProxy<CacheEvents<Row, Key>>();
  /** Its subscription has been answered. */
  isReq = false;
  /** The kind with which it was subscribed. */
  cacheSubEnum: number | undefined;

  private readonly rows = new Map<PlainKey, Row>();
  /** While the server's state is sent anew: the keys that have come. */
  private touched: Set<PlainKey> | undefined;
  private readonly names: readonly string[];
  private readonly fields: ReadonlyMap<number, { readonly name: string; readonly type: string }>;
  private readonly keys: readonly string[];

  constructor(
    readonly cacheName: string,
    description?: CacheDescriptions[string],
  ) {
    super();
    if (!description) this.error(`error 协议不对应 GameCache cacheName:${cacheName}`);
    const fields = Object.values(description?.tmField ?? {});
    this.names = fields.map(({ name }) => name);
    this.fields = new Map(fields.map((field) => [field.fieldNumber, field]));
    this.keys = description?.tlKey ?? [];
  }

  override destroy(): void {
    clock.clearAll(this);
    this.rows.clear();
    this.eventProxy.destroy();
    super.destroy();
  }

  // ---- Reading ----

  /** By a key record, a row, or the bare value of the one key field; without a key for a cache of one row. */
  get(key?: unknown): Row | undefined {
    return this.rows.get(this.keyOf(key));
  }

  getValues(): Row[] {
    return [...this.rows.values()];
  }

  hashKey(value: unknown): string {
    return String(this.keyOf(value));
  }

  private keyOf(value: unknown): PlainKey {
    return Func.keyOf(value, this.keys);
  }

  // ---- The server's operations ----

  updateByUint8Array(bytes: Uint8Array): void {
    this.addOrUpdate(ProtoCoder.decodeDataByName<Row>(this.cacheName, bytes));
  }

  deleteByUint8Array(bytes: Uint8Array): void {
    const key = ProtoCoder.decodeDataByName<Key>(`${this.cacheName}_Key`, bytes);
    const at = this.keyOf(key);
    this.touched?.add(at);
    if (this.rows.has(at)) this.remove(at);
    else this.eventProxy.dispatchEvent(EventType.onRemoveNoCache, key);
  }

  addOrUpdate(row: Row): void {
    const key = this.keyOf(row);
    this.touched?.add(key);
    const stored = this.rows.get(key);
    if (stored) {
      this.update(stored, row);
      return;
    }
    this.rows.set(key, row);
    this.eventProxy.dispatchEvent(EventType.onAdd, row);
  }

  /** What the incoming row lacks reads as its default, so every field is replaced. */
  private update(stored: Row, incoming: Row): void {
    const values: Fields = {};
    const former: Fields = {};
    for (const name of this.names) this.setField(stored as Fields, name, (incoming as Fields)[name], values, former);
    this.eventProxy.dispatchEvent(EventType.onUpdate, stored, values as Partial<Row>, former as Partial<Row>);
  }

  updateByField({ key, tlCmdCacheFieldData }: FieldUpdate): void {
    const at = this.keyOf(ProtoCoder.decodeDataByName(`${this.cacheName}_Key`, key));
    const row = this.rows.get(at);
    if (!row) {
      this.error(`updateByField fail oldObj null: ${this.cacheName}`);
      return;
    }
    if (!tlCmdCacheFieldData.length) {
      this.error(`updateByField fail tlCmdCacheFieldData lenght=0: ${this.cacheName}`);
      return;
    }
    this.touched?.add(at);
    const values: Fields = {};
    const former: Fields = {};
    for (const { fieldNumber, data } of tlCmdCacheFieldData) {
      const field = this.fields.get(fieldNumber);
      if (!field) {
        this.error(`updateByField fail fieldObj null: ${this.cacheName} ${fieldNumber}`);
        continue;
      }
      // What has changed before a field that can't be read must still be told
      guarded(() => {
        const value = ProtoCoder.decodeBaseType(field.type, data);
        // Of another type than single values have: it stays as it is
        if (value !== undefined) this.setField(row as Fields, field.name, value, values, former);
      }, null);
    }
    this.eventProxy.dispatchEvent(EventType.onUpdate, row, values as Partial<Row>, former as Partial<Row>);
  }

  private setField(row: Fields, name: string, value: unknown, values: Fields, former: Fields): void {
    const old = row[name];
    if (!differs(old, value)) return;
    former[name] = old;
    values[name] = value;
    row[name] = value;
  }

  /** Listeners may put rows in meanwhile; those stay. */
  private removeAll(isOver: (key: PlainKey) => boolean): void {
    const keys = [...this.rows.keys()].filter(isOver);
    for (const key of keys) this.remove(key);
  }

  private remove(key: PlainKey): void {
    const row = this.rows.get(key)!;
    this.rows.delete(key);
    this.eventProxy.dispatchEvent(EventType.onRemove, row);
  }

  /** To be called after operations: listeners hear of them at the next frame, once. */
  actionAfter(): void {
    clock.defer(this, this.dispatchChangeEvent);
  }

  private dispatchChangeEvent(): void {
    this.eventProxy.dispatchEvent(EventType.onChange);
  }

  /** The player leaves: it must be subscribed anew. */
  clear(): void {
    this.removeAll(() => true);
    this.isReq = false;
    this.cacheSubEnum = undefined;
  }

  // ---- Reload after a reconnect ----

  updateLastCacheKey(): void {
    this.touched = new Set();
  }

  /** Removes the rows that the server hasn't sent again. */
  fixCacheByLastCacheKey(): void {
    const { touched } = this;
    if (!touched) return;
    this.removeAll((key) => !touched.has(key));
    this.touched = undefined;
  }
}

/** Looks one level deep: records within records count as changed whenever there are any. */
function differs(old: unknown, value: unknown): boolean {
  if (old === value) return false;
  if (!isComposite(value) || !isComposite(old)) return (old ?? undefined) !== (value ?? undefined);
  const hasOther = (a: Fields, b: Fields): boolean => Object.keys(a).some((key) => a[key] !== b[key]);
  return hasOther(value, old) || hasOther(old, value);
}

const isComposite = (value: unknown): value is Fields => typeof value === 'object' && value !== null;
