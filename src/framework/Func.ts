import { plainKey } from './collection/TDic';
import type { PlainKey } from './collection/TDic';

interface Point {
  readonly x: number;
  readonly y: number;
}

/** Between the values of a key with several fields. No table holds this sign, and it can be read in a log. */
const BETWEEN_KEYS = '\u241f';

/** One that is shown as a picture: signs such as ★ and ♥ are letters unless a variation selector follows them. */
const PICTURE = String.raw`(?:\p{Emoji_Presentation}|[\u{1f000}-\u{1ffff}]|\p{Extended_Pictographic}\ufe0f)`;
/** Skin colour, variation, and the letters that make a flag of a region. */
const CHANGES = String.raw`[\ufe0f\p{Emoji_Modifier}\u{e0020}-\u{e007f}]*`;
const EMOJI = new RegExp(
  String.raw`\p{Regional_Indicator}{2}|[#*\d]\ufe0f?\u20e3|${PICTURE}${CHANGES}(?:\u200d\p{Extended_Pictographic}${CHANGES})*`,
  'gu',
);
/** A blank as wide as a Chinese character, and so as an emoji. */
const WIDE_BLANK = '\u3000';

const IDENTITY = /^\d{6}(\d{4})(\d{2})(\d{2})\d{3}[\dX]$/i;
const IDENTITY_WEIGHTS = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];
const IDENTITY_CHECKS = '10X98765432';

export class Func {
  /** A whole number from the minimum to the maximum, both included. */
  static random(min: number, max: number): number {
    return min + Math.floor(Math.random() * (max - min + 1));
  }

  static trim(text: string): string {
    return text.trim();
  }

  /** The number that a text holds, else the fallback. */
  static toNum(value: unknown): number | undefined;
  static toNum<F>(value: unknown, fallback: F): number | F;
  static toNum(value: unknown, fallback?: unknown): unknown {
    const isText = typeof value === 'string' && value.trim() !== '';
    const number = isText || typeof value === 'number' ? Number(value) : NaN;
    return Number.isFinite(number) ? number : fallback;
  }

  static concatStr(...texts: string[]): string {
    return texts.join('');
  }

  /**
   * Text key of a row, a record with the key fields, or the bare value of a single key field: the same for all of them.
   * Without key fields there is one row, under one key.
   */
  static hashKey(key: unknown, fields: readonly string[]): string {
    return String(Func.keyOf(key, fields));
  }

  /** The same as maps keep it. */
  static keyOf(key: unknown, fields: readonly string[]): PlainKey {
    if (typeof key !== 'object' || !key) return fields.length ? plainKey(key) : '';
    const record = key as Record<string, unknown>;
    return fields.length === 1 ? plainKey(record[fields[0]!]) : fields.map((field) => record[field]).join(BETWEEN_KEYS);
  }

  /** Segments that only touch intersect too. */
  static segmentsIntersect(a1: Point, a2: Point, b1: Point, b2: Point): boolean {
    return (
      overlap(a1.x, a2.x, b1.x, b2.x) &&
      overlap(a1.y, a2.y, b1.y, b2.y) &&
      side(a1, a2, b1) * side(a1, a2, b2) <= 0 &&
      side(b1, b2, a1) * side(b1, b2, a2) <= 0
    );
  }

  /** Degrees, clockwise from the right, as display objects count them. */
  static getVectorAngel(dx: number, dy: number): number {
    return (Math.atan2(dy, dx) * 180) / Math.PI;
  }

  /** The text with a blank of the same width for each emoji. */
  static replaceEmojiCharacter(text: string): string {
    return text.replace(EMOJI, WIDE_BLANK);
  }

  /** Whether somebody born at one time, in milliseconds, has completed so many years of life at another. */
  static isTimeOK(birth: number, years: number, now: number): boolean {
    const birthday = new Date(birth);
    birthday.setFullYear(birthday.getFullYear() + years);
    return now >= birthday.getTime();
  }

  /** Resident identity card: region, date of birth, serial number and check digit. */
  static checkIdentityId(text: string): boolean {
    const [, year, month, day] = IDENTITY.exec(text) ?? [];
    const born = new Date(Date.UTC(Number(year), Number(month) - 1, Number(day)));
    if (born.getUTCMonth() + 1 !== Number(month) || born.getUTCDate() !== Number(day)) return false;
    const sum = IDENTITY_WEIGHTS.reduce((sum, weight, index) => sum + weight * Number(text[index]), 0);
    return IDENTITY_CHECKS[sum % 11] === text[17]!.toUpperCase();
  }
}

const overlap = (a1: number, a2: number, b1: number, b2: number): boolean =>
  Math.max(a1, a2) >= Math.min(b1, b2) && Math.max(b1, b2) >= Math.min(a1, a2);

/** On which side of a line a point lies: its sign, or 0 on the line. */
const side = (from: Point, to: Point, point: Point): number =>
  Math.sign((to.x - from.x) * (point.y - from.y) - (to.y - from.y) * (point.x - from.x));
