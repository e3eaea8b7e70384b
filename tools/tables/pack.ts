import { tableOf } from './written';
import type { Table, Written } from './written';

/** As texts of tables name them. */
export type Language = 'en' | 'zh';

const isEmpty = (value: unknown): boolean => value === '' || (Array.isArray(value) && !value.length);

/**
 * The table as the client reads it: the number of columns, their names, then the values row by row. Blank texts and empty lists
 * are left out, as archives of operators may do.
 */
export const pack = ({ columns, rows }: Table, language: Language): unknown[] => [
  columns.length,
  ...columns,
  ...rows.flat().map((value) => {
    const own = inLanguage(value, language);
    return isEmpty(own) ? null : own;
  }),
];

export const packTable = (written: Written): unknown[] => pack(tableOf(written), 'en');

/** Texts stand in both languages, in cells or anywhere within them. */
export function inLanguage(value: unknown, language: Language): unknown {
  if (Array.isArray(value)) return value.map((each) => inLanguage(each, language));
  if (typeof value !== 'object' || value === null) return value;
  const text = value as Partial<Record<Language, unknown>>;
  if ('en' in text && 'zh' in text) return text[language];
  return Object.fromEntries(Object.entries(value).map(([field, each]) => [field, inLanguage(each, language)]));
}
