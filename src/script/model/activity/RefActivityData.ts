import { BaseImpl } from '../../../framework/base/BaseImpl';
import { TDic } from '../../../framework/collection/TDic';
import { readJson } from '../../../framework/utils/json';
import { Game } from '../../Game';

/** Of a table of an activity. Whoever knows its columns says so. */
type AnyRow = Record<string, unknown>;

/** A row of a table that ends in "Config". */
export interface ActivitySetting<V = unknown> {
  readonly key: string;
  readonly value: V;
}

/**
 * The tables of one activity: its server writes them as one JSON text, in which each may be a text again. They are read when
 * somebody first asks for them, and come in the player's language.
 */
export class RefActivityData extends BaseImpl {
  static override readonly __cname: string = 'RefActivityData';

  /** With a name for a text that is a single table. */
  static parseActivityData(text: string, table?: string): RefActivityData {
    const data = new RefActivityData();
    if (table === undefined) data.init(text);
    else data.init2(text, table);
    return data;
  }

  private text: string | undefined;
  private tables: ReadonlyMap<string, unknown> | undefined;
  private readonly lists = new Map<string, readonly AnyRow[]>();
  /** By table and column. */
  private readonly indexes = new Map<string, TDic<AnyRow>>();

  init(text: string): void {
    this.forget();
    this.text = text;
    if (text) this.tables = new Map(Object.entries(readJson<AnyRow>(text)));
  }

  init2(text: string, table: string): void {
    this.forget();
    this.text = text;
    this.tables = new Map([[table, text]]);
  }

  /** The same text again costs nothing. */
  resetData(text: string): void {
    if (text !== this.text) this.init(text);
  }

  override destroy(): void {
    this.forget();
    super.destroy();
  }

  private forget(): void {
    this.text = undefined;
    this.tables = undefined;
    this.lists.clear();
    this.indexes.clear();
  }

  getKeyList(): string[] | undefined {
    return this.tables && [...this.tables.keys()];
  }

  /** The rows in their order, or by a column; of those that share a value there the last one counts. */
  getData<Row extends object = AnyRow>(table: string, column?: 'index'): readonly Row[] | undefined;
  getData<Row extends object = AnyRow>(table: string, column: string): TDic<Row> | undefined;
  getData(table: string, column = 'index'): readonly AnyRow[] | TDic<AnyRow> | undefined {
    const rows = this.listOf(table);
    if (!rows || column === 'index') return rows;
    const key = `${table} ${column}`;
    let index = this.indexes.get(key);
    if (!index) {
      index = new TDic();
      for (const row of rows) index.set(row[column] as string | number, row);
      this.indexes.set(key, index);
    }
    return index;
  }

  private listOf(table: string): readonly AnyRow[] | undefined {
    const known = this.lists.get(table);
    const written = this.tables?.get(table);
    if (known || !written) return known;
    const rows = typeof written === 'string' ? readJson<AnyRow[]>(written) : (written as AnyRow[]);
    this.lists.set(table, rows);
    Game.ModelMgr.ModelMultiLanguage.updateActivityRef(table, rows);
    return rows;
  }
}
