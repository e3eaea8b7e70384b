/** A table as people write it: each row an object, or, for wide tables, the columns once and then the values of each row. */
export type Written =
  | readonly RowObject[]
  | { readonly columns: readonly string[]; readonly rows: readonly (readonly unknown[])[] };

type RowObject = Readonly<Record<string, unknown>>;

/** The table as the client reads it: the number of columns, their names, then the values row by row. */
export function packTable(table: Written): unknown[] {
  const columns = 'columns' in table ? table.columns : Object.keys(table[0] ?? {});
  const rows = 'columns' in table ? table.rows : table.map((row, i) => valuesOf(row, columns, i + 1));
  const doubled = columns.find((column, i) => columns.indexOf(column) !== i);
  if (doubled !== undefined) throw new Error(`the column "${doubled}" is there twice`);
  rows.forEach((row, i) => {
    if (row.length !== columns.length) throw new Error(`row ${i + 1} has ${row.length} values for ${columns.length} columns`);
  });
  return [columns.length, ...columns, ...rows.flat()];
}

/** All rows have the fields of the first, so that a slip in a name is noticed. */
function valuesOf(row: RowObject, columns: readonly string[], number: number): unknown[] {
  const missing = columns.find((column) => !Object.hasOwn(row, column));
  if (missing !== undefined) throw new Error(`row ${number} lacks "${missing}"`);
  const strange = Object.keys(row).find((field) => !columns.includes(field));
  if (strange !== undefined) throw new Error(`row ${number} has "${strange}", which the first row lacks`);
  return columns.map((column) => row[column]);
}
