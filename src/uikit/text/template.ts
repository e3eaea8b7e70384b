const VARIABLE = /\{([\p{L}_][\p{L}\p{N}_]*)(?:=([^{}]*))?\}/gu;

/** Names of the variables in designed words. */
export const variablesIn = (words: string): string[] => [...words.matchAll(VARIABLE)].map(([, name]) => name!);

/**
 * Designed words may hold variables such as `{time}`, or `{count=3}` with what shows until code fills it. Numbered places
 * like `{0}`, and `%s`, belong to others and stay.
 */
export const fillTemplate = (words: string, values?: ReadonlyMap<string, string>): string =>
  words.includes('{') ? words.replace(VARIABLE, (_, name: string, sample = '') => values?.get(name) ?? String(sample)) : words;
