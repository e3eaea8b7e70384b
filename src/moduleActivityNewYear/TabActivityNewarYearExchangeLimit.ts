import { NewYearCounter } from './NewYearCounter';

/** Takes lanterns. */
export class TabActivityNewarYearExchangeLimit extends NewYearCounter {
  static override readonly __cname: string = 'TabActivityNewarYearExchangeLimit';

  override _explainKey = 'yuandan2021';
  protected readonly type = 2;

  getPoolUrl() {
    return 'ui://activityNewYear2021/组件_元旦活动_限时兑换' as const;
  }
}
