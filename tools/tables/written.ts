/**
 * A table as people write it: each row an object, or, for wide tables, the columns once and then the values of each row.
 * Around the rows may stand `all`, what they have unless they say otherwise, and the links that tell which columns name rows
 * of other tables. "{level}" in a text is the row's own level, and "{level * 60}" sixty times as much; where that is null, so
 * is the text. A row with "1 to 5" in a column stands for five, one for each number. One with `like` and the ids of others, such
 * as "200001 to 200015", stands for as many, from its own id on: each has what the other one has, but for what the row itself
 * says.
 */
export type Written = readonly RowObject[] | Listed;

interface Listed {
  readonly links?: Links;
  readonly all?: RowObject;
  readonly columns?: readonly string[];
  readonly rows: readonly (RowObject | readonly unknown[])[];
}

type RowObject = Readonly<Record<string, unknown>>;

/** Tables, or their columns as in "soldierType.key", by the columns that name their rows. */
export type Links = Readonly<Record<string, string>>;

export interface Table {
  readonly links: Links;
  readonly columns: readonly string[];
  readonly rows: readonly (readonly unknown[])[];
}

/** Amounts of goods by their ids, as in "12: 500, 11: 20". */
const GOODS = /^\d+: \d+(, \d+: \d+)*$/;
/** The code fills in places with numbers, such as "{0}". */
const COLUMN = /\{([a-z]\w*)(?: \* (\d+))?\}/gi;
const RANGE = /^(\d+) to (\d+)$/;
const NUMBER = /^-?\d+(\.\d+)?$/;

export function tableOf(written: Written): Table {
  const { links = {}, all = {}, columns: named, rows }: Listed = 'rows' in written ? written : { rows: written };
  const doubled = named?.find((column, i) => named.indexOf(column) !== i);
  if (doubled !== undefined) throw new Error(`the column "${doubled}" is there twice`);
  const columns = [...new Set([...(named ?? Object.keys(rows[0] ?? {})), ...Object.keys(all)])];
  const given = rows.map((row, i) => (isList(row) ? valuesOf(row, named ?? [], i + 1) : row));
  return {
    links,
    columns,
    rows: given.flatMap((row, i) =>
      [...copies(row, given, i + 1)]
        .flatMap((each) => [...spread({ ...all, ...each })])
        .map((each) => complete(each, columns, i + 1)),
    ),
  };
}

const isList = (row: RowObject | readonly unknown[]): row is readonly unknown[] => Array.isArray(row);

function valuesOf(row: readonly unknown[], columns: readonly string[], number: number): RowObject {
  if (row.length !== columns.length) throw new Error(`row ${number} has ${row.length} values for ${columns.length} columns`);
  return Object.fromEntries(columns.map((column, i) => [column, row[i]]));
}

/** A row itself, or those that are like others. */
function* copies({ like, ...own }: RowObject, rows: readonly RowObject[], number: number): Iterable<RowObject> {
  if (like === undefined) return yield own;
  const [, first, last] = RANGE.exec(`${like as string | number}`) ?? [];
  for (let id = Number(first); id <= Number(last); id++) {
    const model = rows.find((row) => row['id'] === id);
    if (!model) throw new Error(`row ${number} is like ${id}, which isn't there`);
    yield { ...model, ...own, id: Number(own['id']) + id - Number(first) };
  }
}

/** The rows that one stands for. */
function* spread(row: RowObject): Iterable<RowObject> {
  const [column, range] = Object.entries(row).find(([, value]) => typeof value === 'string' && RANGE.test(value)) ?? [];
  if (column === undefined) return yield row;
  const [first, last] = (range as string).split(' to ').map(Number) as [number, number];
  for (let number = first; number <= last; number++) yield* spread({ ...row, [column]: number });
}

/** All rows have the fields of the first, so that a slip in a name is noticed. */
function complete(row: RowObject, columns: readonly string[], number: number): unknown[] {
  const missing = columns.find((column) => !Object.hasOwn(row, column));
  if (missing !== undefined) throw new Error(`row ${number} lacks "${missing}"`);
  const strange = Object.keys(row).find((field) => !columns.includes(field));
  if (strange !== undefined) throw new Error(`row ${number} has "${strange}", which the first row lacks`);
  return columns.map((column) => mapTexts(row[column], (text) => valueOf(text, row)));
}

function valueOf(text: string, row: RowObject): unknown {
  const named = [...text.matchAll(COLUMN)].map(([, column]) => row[column!]);
  if (named.includes(null)) return null;
  // What a text names may be put together itself
  const filled = text.replace(COLUMN, (_, column: string, times?: string) => {
    const value = mapTexts(row[column], (each) => valueOf(each, row));
    return String(times ? Number(value) * Number(times) : value);
  });
  if (GOODS.test(filled)) return goodsOf(filled);
  // An id that is put together, such as "52001{level}"
  return named.length && NUMBER.test(filled) ? Number(filled) : filled;
}

const goodsOf = (text: string): object[] =>
  text.split(', ').map((each) => {
    const [refId, number] = each.split(': ').map(Number);
    return { refId, number };
  });

/** The same value with all strings in it changed. A text has both languages. */
function mapTexts<T>(value: T, change: (text: string) => unknown): T {
  if (typeof value === 'string') return change(value) as T;
  if (Array.isArray(value)) return value.map((each: unknown) => mapTexts(each, change)) as T;
  if (typeof value !== 'object' || value === null) return value;
  if ('en' in value !== 'zh' in value) throw new Error(`the text ${JSON.stringify(value)} needs both "en" and "zh"`);
  return Object.fromEntries(Object.entries(value).map(([field, each]) => [field, mapTexts<unknown>(each, change)])) as T;
}
