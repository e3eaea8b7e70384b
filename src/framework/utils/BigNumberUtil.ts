import { Decimal } from 'decimal.js';
import { neighbours } from '../neighbours';
import type { BigNumberRow } from '../neighbours';

/** A number or a decimal text. One that a message lacks counts as 0. */
export type Amount = number | bigint | string | null | undefined;

let Exact: typeof Decimal | undefined;

/** Sums and products stay exact, and are written in plain digits below 10^60. A text that holds no number gives NaN. */
function exact(amount: Amount): Decimal {
  // The library arrives later than this module
  Exact ??= Decimal.clone({ precision: 150, rounding: Decimal.ROUND_HALF_UP, toExpNeg: -7, toExpPos: 60 });
  try {
    return new Exact(amount || 0);
  } catch {
    return new Exact(NaN);
  }
}

/** From so many characters on an amount may be more than a plain number tells apart. */
const LONG = 9;
const isLong = (amount: Amount): boolean => String(amount).length >= LONG;

/** Of a quotient that plain numbers can hold. */
const MOST_DECIMALS = 3;

/** Calculates with amounts of resources, which grow beyond what plain numbers hold exactly. */
export class BigNumberUtil {
  static sum(...amounts: Amount[]): string {
    return amounts.reduce<Decimal>((sum, amount) => sum.plus(exact(amount)), exact(0)).toString();
  }

  static add(a: Amount, b: Amount): string {
    return BigNumberUtil.sum(a, b);
  }

  static minus(a: Amount, b: Amount): string {
    return exact(a).minus(exact(b)).toString();
  }

  /** With decimals, the product has exactly so many. */
  static multipliedBy(a: Amount, b: Amount, decimals?: number): string {
    const product = exact(a).times(exact(b));
    return decimals === undefined ? product.toString() : product.toFixed(decimals);
  }

  /** Cut towards zero to at most so many decimals. */
  static dividedBy(a: Amount, b: Amount, decimals = 2): string {
    const [x, y, factor] = [Number(a || 0), Number(b || 0), 10 ** decimals];
    // Short whole numbers are as exact without the library, and much faster
    if (!isLong(a) && !isLong(b) && Number.isInteger(x) && Number.isInteger(y) && y && decimals <= MOST_DECIMALS)
      return String(Math.trunc((x * factor) / y) / factor || 0);
    return exact(a).dividedBy(exact(b)).toDecimalPlaces(decimals, Decimal.ROUND_DOWN).toString();
  }

  static isGreaterThan(a: Amount, b: Amount): boolean {
    return compare(a, b) > 0;
  }

  static isGreaterThanOrEqualTo(a: Amount, b: Amount): boolean {
    return compare(a, b) >= 0;
  }

  static isEqualTo(a: Amount, b: Amount): boolean {
    return compare(a, b) === 0;
  }

  /** An amount as players see it: in the largest unit that it reaches, such as 1.5K. */
  static shotNumber(amount: Amount, decimals = 2): string {
    let unit: BigNumberRow | undefined;
    for (const { data } of BigNumberUtil.getBigNumTlRef()) {
      if (!BigNumberUtil.isGreaterThanOrEqualTo(amount, data.minNum)) break;
      unit = data;
    }
    return unit ? BigNumberUtil.dividedBy(amount, unit.num, decimals) + unit.flag : String(amount || 0);
  }

  /** The units, ascending. */
  static getBigNumTlRef(): readonly { readonly data: BigNumberRow }[] {
    return neighbours.bigNumbers();
  }
}

/** Below, at or above 0, or NaN where one isn't a number. */
const compare = (a: Amount, b: Amount): number =>
  isLong(a) || isLong(b) ? exact(a).comparedTo(exact(b)) : Number(a || 0) - Number(b || 0);
