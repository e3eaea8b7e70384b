import { settingOf } from '../settings';

const letters = new Intl.Segmenter();

/** They take twice the room of others. */
const WIDE = /[\p{Script=Han}\p{Script=Hiragana}\p{Script=Katakana}\p{Script=Hangul}\p{Emoji_Presentation}\uFF01-\uFF60]/u;

/** Marks that are piled up on a letter until they cover its neighbours. */
const PILE = /\p{M}{4}/u;
/** Line breaks, and what nobody can see. */
const UNSEEN = /(?! )[\p{C}\p{Z}\p{Default_Ignorable_Code_Point}\u2800]/u;
const SEEN = /[^\p{C}\p{Z}\p{M}\p{Default_Ignorable_Code_Point}\u2800]/u;
const BREAK = /[\n\v\f\r\u0085\u2028\u2029]/u;
/** Lines of its own that somebody may write at once. */
const MOST_LINES = 5;

/** Whether a line of the chat can be read and leaves room for others. What joins emoji can't be seen either. */
export const isReadable = (text: string): boolean =>
  SEEN.test(text) && !PILE.test(text) && text.split(BREAK).length <= MOST_LINES;

/** As it is drawn, however many signs make up a letter. */
const lengthOf = (text: string): number =>
  Array.from(letters.segment(text), ({ segment }) => (WIDE.test(segment) ? 2 : 1)).reduce((sum, each) => sum + each, 0);

/** Letters of other scripts, each before the Latin one that it is drawn like, in capitals or small. */
const ALIKE = new Map(
  'аa вb еe кk мm нh оo рp сc тt уy хx ѕs іi јj һh ԁd ԛq ԝw ӏl αa βb εe ηh ιi κk μm νn οo ρp τt υy χx'
    .split(' ')
    .map(([letter, latin]) => [letter!, latin!]),
);

/** Equal for names that others can hardly tell apart. */
export const lookOf = (name: string): string =>
  Array.from(name.normalize('NFKD').toLowerCase(), (letter) => ALIKE.get(letter) ?? letter).join('');

/** The name that a player asks for, if others can read it; players' own ones have so many letters at most. */
export function nameFrom(text: string, most = settingOf('nameLength'), least = 1): string | undefined {
  const name = text.normalize().trim();
  const length = lengthOf(name);
  return length >= least && length <= most && !UNSEEN.test(name) && !PILE.test(name) ? name : undefined;
}
