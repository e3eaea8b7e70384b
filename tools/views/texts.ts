/** English by the Chinese words that code and views use. */
export type Table = Record<string, string>;

/** One table of all files. Files may repeat a word as long as they agree. */
export function readTexts(files: Record<string, Table>, complain: (file: string, text: string) => void): Table {
  const table: Table = {};
  const from: Record<string, string> = {};
  for (const [file, texts] of Object.entries(files)) {
    for (const [words, english] of Object.entries(texts)) {
      const other = table[words];
      if (other !== undefined && other !== english)
        complain(file, `"${words}" is "${english}" here, but "${other}" in ${from[words]}`);
      const missing = [...words.matchAll(PLACEHOLDER)].map(([each]) => each).filter((each) => !english.includes(each));
      if (missing.length) complain(file, `The English of "${words}" lacks ${missing.join(', ')}`);
      table[words] = english;
      from[words] = file;
    }
  }
  return table;
}

/** What code fills in: `{0}`, `%s`, and variables with or without a sample, `{time=00:59}`. */
const PLACEHOLDER = /\{\w+|%s/g;

export const isChinese = (words: string): boolean => /\p{Script=Han}/u.test(words);

/** The words that code passes through the text lookup, written out as they are. */
export const wordsInCode = (code: string): string[] =>
  [...code.matchAll(/\bG_W\(\s*(?:'((?:[^'\\]|\\.)*)'|"((?:[^"\\]|\\.)*)")/g)]
    .map(([, single, double]) => (single ?? double ?? '').replaceAll(/\\(['"])/g, '$1').replaceAll('\\n', '\n'))
    .filter(isChinese);
