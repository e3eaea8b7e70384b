import { TDic } from '../collection/TDic';
import { RefCacheBase } from './RefCacheBase';
import type { RefField, RefKey, RefRow } from './RefCacheBase';
import type { RefRecord } from './RefLoader';

/** A table with one row for each key. */
export class RefCache<Row extends RefRow = RefRow> extends RefCacheBase<Row> {
  static override readonly __cname: string = 'RefCache';

  /** By the table's name followed by the key fields, without anything between them. */
  static readonly RefCacheDic = new TDic<RefCache>();

  readonly data = new TDic<Row>();

  constructor(name: string, keyFields: readonly RefField<Row>[], jsonRefConstructor: new () => Row) {
    super(name, keyFields, jsonRefConstructor);
    RefCache.RefCacheDic.set(name + keyFields.join(''), this);
  }

  override loadItem(record: RefRecord): void {
    const row = this.rowOf(record);
    if (row) this.data.set(this.keyOfRow(row), row);
  }

  get(key: RefKey<Row>, warn = true): Row | undefined {
    return this.find(this.data, key, warn);
  }

  getData(key: RefKey<Row>, warn = true): Row['data'] | undefined {
    return this.get(key, warn)?.data;
  }

  /** All rows in the order of the table. */
  getTlRef(): Row[] {
    return this.getAll().values;
  }

  getAll(): TDic<Row> {
    this.checkLoadJson();
    return this.data;
  }

  override destroy(): void {
    this.data.clear();
    super.destroy();
  }
}
