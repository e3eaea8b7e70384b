import type { Exchange } from '../script/controller/ActivityCommon/exchanges';
import { TabActivityTypeExchange } from '../script/controller/ActivityCommon/TabActivityTypeExchange';
import { Game } from '../script/Game';

interface SchoolExchange extends Exchange {
  /** Of the counter. */
  readonly type: number;
}

/** Base of the two counters of the school. */
export abstract class SchoolCounter extends TabActivityTypeExchange<SchoolExchange> {
  static override readonly __cname: string = 'SchoolCounter';

  protected readonly table = 'teachersDayExchange';
  /** Which of the rows it has. */
  protected abstract readonly type: number;
  /** The server's number of the counter, which isn't that of its rows. */
  protected abstract readonly subType: number;

  protected ask() {
    const { activityId, subType } = this;
    return Game.AppNetwork.sendQuiet('CmdActivityTeachersDayExchangeInfoReqMsg', { activityId, subType }, this);
  }

  protected order(refId: number, num: number) {
    return Game.AppNetwork.send('CmdActivityTeachersDayExchangeReqMsg', { refId, num, activityId: this.activityId });
  }

  protected override getDataRef(rows: readonly SchoolExchange[]): readonly SchoolExchange[] {
    return rows.filter(({ type }) => type === this.type);
  }
}
