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

/** Columns in which each row has a list or a text, with blanks between their names. */
export interface Promised {
  readonly lists?: string;
  readonly texts?: string;
}

const isBlank = (value: unknown): boolean => value === undefined || value === null || value === '';

/** One table, which is read when somebody first asks for something of it. */
export class RefCacheBase<Row extends RefRow = RefRow> extends BaseImpl {
  static override readonly __cname: string = 'RefCacheBase';

  /** 0 before, 1 while and 2 after its rows are read. */
  loadStatus: 0 | 1 | 2 = 0;

  /** What rows have as [] or '' where the archive leaves them out. */
  promised: Promised = {};

  readonly keyFields: readonly string[];

  /** Rows without a key. */
  private strays = 0;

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
      this.fillIn(records ?? []);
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

  /** The key under which a row is kept. One that has none keeps a place of its own, where only those come who read all. */
  protected keyOfRow({ data }: Row): string {
    const hasKey = this.keyFields.some((field) => !isBlank((data as RefRecord)[field]));
    return hasKey ? this.hashKey(data) : `#${++this.strays}`;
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

  /** Gives rows what the archive leaves out, and their key where its column is just called "id". */
  private fillIn(records: Record<string, unknown>[]): void {
    const { keyFields, promised } = this;
    const [lists, texts] = [promised.lists, promised.texts].map((names) => names?.split(' ') ?? []);
    const key = keyFields[0]!;
    const isKeyId = keyFields.length === 1 && records.every((record) => isBlank(record[key]));
    for (const record of records) {
      if (isKeyId && !isBlank(record['id'])) record[key] = record['id'];
      for (const name of lists!) record[name] ??= [];
      for (const name of texts!) record[name] ??= '';
    }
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
