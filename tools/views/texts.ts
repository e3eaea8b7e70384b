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
      const missing = lackingIn(english, words);
      if (missing.length) complain(file, `The English of "${words}" lacks ${missing.join(', ')}`);
      table[words] = english;
      from[words] = file;
    }
  }
  return table;
}

/** What code fills in: `{0}`, `%s`, and variables with or without a sample, `{time=00:59}`. */
const PLACEHOLDER = /\{\w+|%s/g;
const NUMBERED = /^\{\d/;

const placesIn = (words: string): string[] => [...words.matchAll(PLACEHOLDER)].map(([each]) => each);

/** English may fill a numbered place that the Chinese hasn't instead of another: "8折" is "20% off". */
function lackingIn(english: string, words: string): string[] {
  const places = placesIn(english);
  const known = placesIn(words);
  const hasOwn = places.some((place) => NUMBERED.test(place) && !known.includes(place));
  return known.filter((place) => !places.includes(place) && !(hasOwn && NUMBERED.test(place)));
}

export const isChinese = (words: string): boolean => /\p{Script=Han}/u.test(words);

/** A text in quotes, or what opens and closes brackets or ends an argument. */
const TOKEN = /'((?:[^'\\]|\\.)*)'|"((?:[^"\\]|\\.)*)"|`(?:[^`\\]|\\.)*`|[()[\]{},]/g;

/** The words that code passes through the text lookup, written out as they are; several where it chooses between them. */
export const wordsInCode = (code: string): string[] =>
  [...code.matchAll(/\bG_W\(/g)].flatMap(({ index }) => firstArgument(code, index + 'G_W('.length)).filter(isChinese);

/** The texts in quotes between a bracket and the end of its first argument. */
function firstArgument(code: string, start: number): string[] {
  const words: string[] = [];
  let depth = 0;
  TOKEN.lastIndex = start;
  for (let token = TOKEN.exec(code); token; token = TOKEN.exec(code)) {
    const [whole, single, double] = token;
    const text = single ?? double;
    if (text !== undefined) words.push(text.replaceAll(/\\(['"])/g, '$1').replaceAll('\\n', '\n'));
    else if (!depth && ',)'.includes(whole)) break;
    else if ('([{'.includes(whole)) depth++;
    else if (')]}'.includes(whole)) depth--;
  }
  return words;
}
