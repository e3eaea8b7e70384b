import { plainText } from '../../uikit';

/** What texts take in their places. */
export type Value = string | number | bigint;

export class StringUtil {
  /** Puts values in the places `{0}`, `{1}` and so on. A place without a value stays. */
  static format(template: string, ...values: readonly Value[]): string {
    return template.replace(/\{(\d+)\}/g, (place, index: string) => String(values[Number(index)] ?? place));
  }

  /** Puts the values of a list in the places `%s`, one after another. */
  static formatS(template: string, values: readonly Value[]): string {
    let next = 0;
    return template.replace(/%s/g, (place) => String(values[next++] ?? place));
  }

  static getNumValue(value: Value): number {
    return Number(value);
  }

  /** For the limits of inputs, as the text is drawn: Chinese characters take the room of two letters. */
  static getCharLength(text: string): number {
    return Array.from(text).reduce((sum, sign) => sum + (StringUtil.isCharHaveZH(sign) ? 2 : 1), 0);
  }

  /** The first characters, as many as have room. */
  static cutByCharLength(text: string, room: number): string {
    let left = room;
    const signs = Array.from(text);
    const end = signs.findIndex((sign) => (left -= StringUtil.getCharLength(sign)) < 0);
    return end < 0 ? text : signs.slice(0, end).join('').trimEnd();
  }

  static isCharHaveZH(text: string): boolean {
    return /\p{Script=Han}/u.test(text);
  }

  /** Words of a player for a text with markup: they show as they were written. */
  static handleSpecialStr(text: string): string {
    return plainText(text);
  }
}
