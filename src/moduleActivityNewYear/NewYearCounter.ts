import { TabActivityTypeExchange } from '../script/controller/ActivityCommon/TabActivityTypeExchange';
import type { Exchange } from '../script/controller/ActivityCommon/exchanges';
import { Game } from '../script/Game';

export interface NewYearExchange extends Exchange {
  /** Of the counter. */
  readonly type: number;
}

/** The server knows both counters by one number. */
const subType = 2;

/** Base of the two counters where players exchange what they have collected. */
export abstract class NewYearCounter extends TabActivityTypeExchange<NewYearExchange> {
  static override readonly __cname: string = 'NewYearCounter';

  protected readonly table = 'newYear2021Exchange';
  /** Which of the rows it has. */
  protected abstract readonly type: number;

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivityNewYear2021ExchangeInfoReqMsg', { activityId: this.activityId, subType }, this);
  }

  protected order(refId: number, num: number) {
    return Game.AppNetwork.send('CmdActivityNewYear2021ExchangeReqMsg', { refId, num, activityId: this.activityId, subType });
  }

  protected override getDataRef(rows: readonly NewYearExchange[]): readonly NewYearExchange[] {
    return rows.filter(({ type }) => type === this.type);
  }
}
