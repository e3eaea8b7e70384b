import { settingOf } from '../settings';

const letters = new Intl.Segmenter();

/** They take twice the room of others. */
const WIDE = /[\p{Script=Han}\p{Script=Hiragana}\p{Script=Katakana}\p{Script=Hangul}\p{Emoji_Presentation}\uFF01-\uFF60]/u;

/** Line breaks, what nobody can see, and marks that are piled up on a letter until they cover its neighbours. */
const UNFIT = /(?! )[\p{C}\p{Z}\p{Default_Ignorable_Code_Point}]|\p{M}{4}/u;

/** As it is drawn, however many signs make up a letter. */
const lengthOf = (text: string): number =>
  Array.from(letters.segment(text), ({ segment }) => (WIDE.test(segment) ? 2 : 1)).reduce((sum, each) => sum + each, 0);

/** The name that a player asks for, if others can read it; players' own ones have so many letters at most. */
export function nameFrom(text: string, most = settingOf('nameLength'), least = 1): string | undefined {
  const name = text.normalize().trim();
  const length = lengthOf(name);
  return length >= least && length <= most && !UNFIT.test(name) ? name : undefined;
}
