import type { Exchange } from '../../script/controller/ActivityCommon/exchanges';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { TabActivityTypeExchange } from '../../script/controller/ActivityCommon/TabActivityTypeExchange';
import { Game } from '../../script/Game';

interface CounterExchange extends Exchange {
  /** Of the counter. Both have those without one. */
  readonly type?: number;
}

export class TabStarPrayShop extends TabActivityTypeExchange<CounterExchange> {
  static override readonly __cname: string = 'TabStarPrayShop';

  protected readonly table = 'starPrayExchange';
  private type = 0;

  getPoolUrl() {
    return 'ui://activityStarPray/组件_星辰祈福_商店' as const;
  }

  override init(entry: HubButton & { readonly type?: number }): void {
    this.type = entry.type ?? 0;
    super.init(entry);
  }

  protected ask() {
    const { activityId, type } = this;
    return Game.AppNetwork.sendQuiet('CmdActivityStarPrayExchangeInfoReqMsg', { activityId, type }, this);
  }

  protected order(refId: number, num: number) {
    return Game.AppNetwork.send('CmdActivityStarPrayExchangeReqMsg', { refId, num, activityId: this.activityId });
  }

  protected override getDataRef(rows: readonly CounterExchange[]): readonly CounterExchange[] {
    return rows.filter(({ type = this.type }) => type === this.type);
  }
}
