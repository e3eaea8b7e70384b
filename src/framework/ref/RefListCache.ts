import { TDic } from '../collection/TDic';
import { RefCacheBase } from './RefCacheBase';
import type { RefKey, RefRow } from './RefCacheBase';
import type { RefRecord } from './RefLoader';

/** A table whose rows share keys: each key has a list, in the order of the table. */
export class RefListCache<Row extends RefRow = RefRow> extends RefCacheBase<Row> {
  static override readonly __cname: string = 'RefListCache';

  readonly data = new TDic<Row[]>();

  override loadItem(record: RefRecord): void {
    const row = this.rowOf(record);
    if (!row) return;
    const key = this.keyOfRow(row);
    const rows = this.data.get(key);
    if (rows) rows.push(row);
    else this.data.set(key, [row]);
  }

  get(key: RefKey<Row>, warn = true): readonly Row[] | undefined {
    return this.find(this.data, key, warn);
  }

  /** The first row of a key's list that has this value in a field. */
  getData<F extends keyof Row['data']>(key: RefKey<Row>, value: Row['data'][F], field: F, warn = true): Row['data'] | undefined {
    return this.get(key, warn)?.find((row) => (row.data as Row['data'])[field] === value)?.data;
  }

  getAll(): TDic<Row[]> {
    this.checkLoadJson();
    return this.data;
  }

  override destroy(): void {
    this.data.clear();
    super.destroy();
  }
}
