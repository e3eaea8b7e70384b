import { font } from './blocks';
import type { Picture } from './blocks';

/** Code knows these fonts by their ids alone. */
export const id = 'krogau3k';

const SIGNS: Record<string, string> = { '+': 'plus', '-': 'minus', '/': 'slash', '%': 'percent', '.': 'point', ',': 'comma' };
const ALL = '0 1 2 3 4 5 6 7 8 9 K M B + - / % . ,'.split(' ');

const digits = (colour: 'gold' | 'green' | 'red' | 'white'): Record<string, Picture> =>
  Object.fromEntries(ALL.map((sign) => [sign, `font_bmfont/${colour}-${SIGNS[sign] ?? sign}` as Picture]));

export default {
  数字_金: font({ id: 'x016nbhzp', size: 44, glyphs: digits('gold') }),
  数字_绿: font({ id: 'x016nbhzo', size: 44, glyphs: digits('green') }),
  数字_红: font({ id: 'x016nbhzq', size: 44, glyphs: digits('red') }),
  数字_白: font({ id: 'n058nbhp5', size: 44, glyphs: digits('white') }),
};
