/*
 * Shows the New Year counter for rows of type 2 and adjusts their limits.
 */
import { NewYearCounter } from './NewYearCounter';
import type { NewYearExchange } from './NewYearCounter';

/** Takes lanterns. */
export class TabActivityNewarYearExchangeLimit extends NewYearCounter {
  static override readonly __cname: string = 'TabActivityNewarYearExchangeLimit';

  override _explainKey = 'yuandan';
  protected readonly type = 2;

  getPoolUrl() {
    return 'ui://activityNewYear2021/组件_元旦活动_限时兑换' as const;
  }

  /** On no other page is 0 without a limit. */
  protected override getDataRef(rows: readonly NewYearExchange[]): readonly NewYearExchange[] {
    // A row with 0 or no times gets -1, while 5 stays 5. Rows are copied, so the table they come
    // from is not changed.
    return super.getDataRef(rows).map((row) => ({ ...row, times: row.times || -1 }));
  }
}
