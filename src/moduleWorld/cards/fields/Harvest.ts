import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import type { CmdResFieldCollect } from '../../../netProto/messages';

const MINUTE = 60;
const HOUR = 3600;

/** Keys of fields whose yield is counted by the minute, that of all others by the second. */
const SLOW = ['gold', 'gold_build'];

/** What an army has gathered: it grows on the screen after the one answer of the server. */
export class Harvest {
  readonly total: string;
  amount: string;
  private readonly start: string;
  /** By the hour. */
  private readonly product: string;
  /** Seconds after which there is more. */
  private readonly pace: number;
  /** Of these turns, how many were left at first and when it was counted last. */
  private first: number | undefined;
  private left: number | undefined;

  constructor({ curProduct, product, totalProduct }: CmdResFieldCollect, fieldKey: string) {
    this.total = totalProduct || '0';
    this.amount = this.start = curProduct || '0';
    this.product = product;
    this.pace = SLOW.includes(fieldKey) ? MINUTE : 1;
  }

  /** Counts on with so many seconds left. Answers whether there is anything new to show. */
  countOn(seconds: number): boolean {
    const left = Math.floor(seconds / this.pace);
    if (left === this.left) return false;
    this.left = left;
    // The second in which the answer came counts, too
    this.first ??= this.pace === 1 ? left + 1 : left;
    // From the start each time: a poor field yields less than 1 in a second
    const more = BigNumberUtil.multipliedBy(this.product, (this.first - left) * this.pace);
    const next = BigNumberUtil.add(this.start, BigNumberUtil.dividedBy(more, HOUR, 0));
    this.amount = BigNumberUtil.isGreaterThan(next, this.total) ? this.total : next;
    return true;
  }

  /** Share of the whole, to the hundredth. */
  get share(): number {
    return Number(this.total) > 0 ? Number(BigNumberUtil.dividedBy(this.amount, this.total)) : 0;
  }
}
