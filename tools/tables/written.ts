/**
 * A table as people write it: each row an object, or, for wide tables, the columns once and then the values of each row.
 * `links` tells which columns name rows of other tables.
 */
export type Written = readonly RowObject[] | Listed;

interface Listed {
  readonly links?: Links;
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

export function tableOf(written: Written): Table {
  const { links = {}, columns: named, rows: all }: Listed = 'rows' in written ? written : { rows: written };
  const columns = named ?? Object.keys(all[0] ?? {});
  const doubled = columns.find((column, i) => columns.indexOf(column) !== i);
  if (doubled !== undefined) throw new Error(`the column "${doubled}" is there twice`);
  const rows = all.map((row, i) => (isList(row) ? row : valuesOf(row, columns, i + 1)));
  rows.forEach((row, i) => {
    if (row.length !== columns.length) throw new Error(`row ${i + 1} has ${row.length} values for ${columns.length} columns`);
  });
  return { links, columns, rows };
}

const isList = (row: RowObject | readonly unknown[]): row is readonly unknown[] => Array.isArray(row);

/** All rows have the fields of the first, so that a slip in a name is noticed. */
function valuesOf(row: RowObject, columns: readonly string[], number: number): unknown[] {
  const missing = columns.find((column) => !Object.hasOwn(row, column));
  if (missing !== undefined) throw new Error(`row ${number} lacks "${missing}"`);
  const strange = Object.keys(row).find((field) => !columns.includes(field));
  if (strange !== undefined) throw new Error(`row ${number} has "${strange}", which the first row lacks`);
  return columns.map((column) => row[column]);
}
