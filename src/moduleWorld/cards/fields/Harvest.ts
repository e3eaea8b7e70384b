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
  private readonly isSlow: boolean;
  /** For each minute or second. */
  private readonly each: string;
  /** Those that were left when it was counted last. */
  private minutes: number | undefined;

  constructor({ curProduct, product, totalProduct }: CmdResFieldCollect, fieldKey: string) {
    this.total = totalProduct || '0';
    this.amount = curProduct || '0';
    this.isSlow = SLOW.includes(fieldKey);
    this.each = BigNumberUtil.dividedBy(product, this.isSlow ? HOUR / MINUTE : HOUR, 0);
  }

  /** Counts on with so many seconds left. Answers whether there is anything new to show. */
  countOn(seconds: number): boolean {
    if (this.isSlow) {
      const former = this.minutes;
      this.minutes = Math.floor(seconds / MINUTE);
      if (former === undefined) return true;
      if (former === this.minutes) return false;
    }
    const next = BigNumberUtil.add(this.amount, this.each);
    this.amount = BigNumberUtil.isGreaterThan(next, this.total) ? this.total : next;
    return true;
  }

  /** Share of the whole, to the hundredth. */
  get share(): number {
    return Number(this.total) > 0 ? Number(BigNumberUtil.dividedBy(this.amount, this.total)) : 0;
  }
}
