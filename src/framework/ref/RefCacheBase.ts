import { BaseImpl } from '../base/BaseImpl';
import type { TDic } from '../collection/TDic';
import { Func } from '../Func';
import type { RefJson } from './RefJson';
import { RefLoader } from './RefLoader';
import type { RefRecord } from './RefLoader';

export type RefRow = RefJson<object>;

/** A record with the key fields, such as a row, or the value of a single key field. */
export type RefKey<Row extends RefRow> = string | number | Partial<Row['data']>;

/** Any name where the columns of a table aren't known to the code. */
export type RefField<Row extends RefRow> = [keyof Row['data']] extends [never] ? string : keyof Row['data'] & string;

/** One table, which is read when somebody first asks for something of it. */
export class RefCacheBase<Row extends RefRow = RefRow> extends BaseImpl {
  static override readonly __cname: string = 'RefCacheBase';

  /** 0 before, 1 while and 2 after its rows are read. */
  loadStatus: 0 | 1 | 2 = 0;

  readonly keyFields: readonly string[];

  constructor(
    readonly name: string,
    keyFields: readonly RefField<Row>[],
    readonly jsonRefConstructor: new () => Row,
  ) {
    super();
    this.keyFields = keyFields;
  }

  checkLoadJson(): void {
    if (this.loadStatus !== 0) return;
    const records = RefLoader.getRef(this.name);
    this.loadStatus = 1;
    if (!records) this.log(`没有这个表:${this.name}`);
    try {
      for (const record of records ?? []) this.take(record);
      this.init();
    } finally {
      this.loadStatus = 2;
    }
  }

  /** Takes one row. */
  loadItem(_record: RefRecord): void {}

  /** Called once, after all rows. */
  init(): void {}

  hashKey(key: string | number | object): string {
    return Func.hashKey(key, this.keyFields);
  }

  /** The row object of a record, or nothing if the record isn't valid. */
  protected rowOf(record: RefRecord): Row | undefined {
    const row = new this.jsonRefConstructor();
    row.load(record);
    if (!row.check()) {
      this.log(`加载数据错误:${this.name}`);
      return undefined;
    }
    row.reset();
    return row;
  }

  protected find<V>(data: TDic<V>, key: RefKey<Row>, warn: boolean): V | undefined {
    this.checkLoadJson();
    const found = data.get(Func.keyOf(key, this.keyFields));
    if (found === undefined && warn) this.warn(`=== 配置错误:${this.name} ${this.hashKey(key)}`);
    return found;
  }

  /** One wrong row must not keep the others away. */
  private take(record: RefRecord): void {
    try {
      this.loadItem(record);
    } catch (error) {
      this.log(`加载数据错误:${this.name}`, error);
    }
  }
}
