import { inLanguage } from '../tools/tables/pack';
import { tableOf } from '../tools/tables/written';
import type { Written } from '../tools/tables/written';

const files = import.meta.glob<Written>('../data/tables/*.json', { eager: true, import: 'default' });

/** The rows of a table, by which client and servers go alike, with English texts. */
export function rowsOf<Row extends object>(name: string): readonly Row[] {
  const written = files[`../data/tables/${name}.json`];
  if (!written) throw new Error(`There is no table data/tables/${name}.json`);
  const { columns, rows } = tableOf(written);
  return rows.map((row) => Object.fromEntries(columns.map((column, i) => [column, inLanguage(row[i], 'en')])) as Row);
}

/** The values of a table of settings, by their keys. */
export const settingsIn = <Settings extends object>(table: string): Settings =>
  Object.fromEntries(rowsOf<{ key: string; value: unknown }>(table).map(({ key, value }) => [key, value])) as Settings;
