import { settingOf } from '../settings';

const letters = new Intl.Segmenter();

/** They take twice the room of others. */
const WIDE = /[\p{Script=Han}\p{Script=Hiragana}\p{Script=Katakana}\p{Script=Hangul}\p{Emoji_Presentation}\uFF01-\uFF60]/u;

/** Marks that are piled up on a letter until they cover its neighbours. */
const PILE = /[\p{Mn}\p{Me}](?:\p{Cf}*[\p{Mn}\p{Me}]){3}/u;
/** Line breaks, and what nobody can see. */
const UNSEEN = /(?! )[\p{C}\p{Z}\p{Default_Ignorable_Code_Point}\u2800]/u;
const SEEN = /[^\p{C}\p{Z}\p{M}\p{Default_Ignorable_Code_Point}\u2800]/u;
const BREAK = /\r\n|[\n\v\f\r\u0085\u2028\u2029]/u;
/** Lines of its own that somebody may write at once. */
const MOST_LINES = 5;

/** Whether a text leaves room for others. */
export const isTidy = (text: string, lines = MOST_LINES): boolean => !PILE.test(text) && text.split(BREAK).length <= lines;

/** Whether others can read it, too. What joins emoji can't be seen, but may be there. */
export const isReadable = (text: string, lines?: number): boolean => SEEN.test(text) && isTidy(text, lines);

/** As it is drawn, however many signs make up a letter. */
const lengthOf = (text: string): number =>
  Array.from(letters.segment(text), ({ segment }) => (WIDE.test(segment) ? 2 : 1)).reduce((sum, each) => sum + each, 0);

/** Letters of other scripts, each before the Latin one that it is drawn like. A small one stands for its capital, too. */
const ALIKE = new Map(
  'аa вb еe кk мm нh оo рp сc тt уy хx ѕs іi јj һh ԁd ԛq ԝw ӏl ıi ɑa ɡg αa βb εe Ηh ηn ιi κk μm Νn νv οo ρp τt Υy υu χx'
    .split(' ')
    .map(([letter, latin]) => [letter!, latin!]),
);

const lookOf = (name: string): string =>
  Array.from(name.normalize('NFKD'), (letter) => {
    const small = letter.toLowerCase();
    return ALIKE.get(letter) ?? ALIKE.get(small) ?? small;
  }).join('');

/** By strokes and rings: here a capital I isn't a small one. */
const shapeOf = (name: string): string =>
  lookOf(
    name
      .normalize('NFKD')
      .replace(/[I1|ІӀΙ]/g, 'l')
      .replaceAll('0', 'O'),
  );

/** Whether others can hardly tell two names apart. */
export const areAlike = (one: string, other: string): boolean => lookOf(one) === lookOf(other) || shapeOf(one) === shapeOf(other);

/** The name that a player asks for, if others can read it; players' own ones have so many letters at most. */
export function nameFrom(text: string, most = settingOf('nameLength'), least = 1): string | undefined {
  const name = text.normalize().trim().replace(/ +/g, ' ');
  const length = lengthOf(name);
  return length >= least && length <= most && !UNSEEN.test(name) && !PILE.test(name) ? name : undefined;
}
