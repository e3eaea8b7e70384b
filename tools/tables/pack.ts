import { tableOf } from './written';
import type { Written } from './written';

/** As texts of tables name them. */
export type Language = 'en' | 'zh';

/** The table as the client reads it: the number of columns, their names, then the values row by row. */
export function packTable(written: Written, language: Language = 'en'): unknown[] {
  const { columns, rows } = tableOf(written);
  return [columns.length, ...columns, ...rows.flat().map((value) => inLanguage(value, language))];
}

/** Texts stand in both languages, in cells or anywhere within them. */
function inLanguage(value: unknown, language: Language): unknown {
  if (Array.isArray(value)) return value.map((each) => inLanguage(each, language));
  if (typeof value !== 'object' || value === null) return value;
  const { en, zh } = value as Partial<Record<Language, unknown>>;
  if (en === undefined && zh === undefined)
    return Object.fromEntries(Object.entries(value).map(([field, each]) => [field, inLanguage(each, language)]));
  if (typeof en === 'string' && typeof zh === 'string') return { en, zh }[language];
  throw new Error(`the text ${JSON.stringify(value)} needs both "en" and "zh"`);
}
