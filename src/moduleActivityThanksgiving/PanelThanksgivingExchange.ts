/*
 * Shows the rows that take corn and lets the player exchange at them while the activity runs. On
 * init the panel stores the activity id, starts a countdown and loads; load joins the table with
 * the bought counts and fills the list. A successful exchange shows its reward and loads again.
 * Once the activity is over, the panel tells so and closes itself.
 */
import { clock } from '../engine';
import { FW } from '../framework/FW';
import { TimeUtil } from '../framework/utils/TimeUtil';
import { PanelFullBase } from '../script/controller/common/PanelFullBase';
import { showExchange } from '../script/controller/ActivityCommon/exchanges';
import type { Exchange } from '../script/controller/ActivityCommon/exchanges';
import { Game } from '../script/Game';
import { endOf } from '../script/model/activity/list';
import { countdown } from '../script/utils/countdown';
import { renews } from '../script/utils/renews';
import { serverNow } from '../script/utils/serverCalendar';
import type { ViewAt } from '../uikit';

interface CornExchange extends Exchange {
  readonly type: number;
}

/** Of the rows that take corn, and what the server counts them by. */
const COUNTER = 2;
const TABLE = 'thanksgivingExchange';
/** Milliseconds in which the server tells of another round. */
const SOON = 3000;

/** Players exchange what they have dug up. */
export class PanelThanksgivingExchange extends PanelFullBase {
  static override readonly __cname: string = 'PanelThanksgivingExchange';

  override _title = FW.G_W('玉米兑换');
  private activityId = 0;
  /**
   * Times bought by row id; a row that is missing here has not been bought yet.
   */
  private bought: ReadonlyMap<number, number> = new Map();

  getPoolUrl() {
    return 'ui://activityThanksgiving/组件_感恩节_兑换奖励' as const;
  }

  init({ activityId }: { readonly activityId: number }): void {
    this.activityId = activityId;
    // The id has to be stored before this check, which looks up the end time by it. Leaving here
    // means that neither the countdown nor a request is started.
    if (this.isOver) return this.leave();
    countdown(this, {
      until: () => this.endTime,
      tick: (seconds) => (this.com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
      // It may begin anew at once
      end: () => clock.once(SOON, this, this.leaveIfOver),
    });
    // The countdown does not wait for the rows, so the time can show before the list is filled.
    void this.load();
    renews(this, this.load, activityId);
  }

  private get endTime(): number | undefined {
    return endOf(Game.ModelMgr.ModelActivity.getCmdAcivityById(this.activityId));
  }

  private get isOver(): boolean {
    // An unknown end counts as 0 and therefore as over, and so does an end that equals the present
    // second.
    return (this.endTime ?? 0) <= serverNow();
  }

  private leaveIfOver(): void {
    // Asked again after the delay: if a new round has moved the end time by then, the panel stays
    // open.
    if (this.isOver) this.leave();
  }

  private leave(): void {
    Game.showTip(FW.G_W('活动已结束'));
    void this.closePanel();
  }

  private async load(): Promise<void> {
    const { activityId } = this;
    const [tables, state] = await Promise.all([
      Game.ModelMgr.ModelActivity.getActivityTables(activityId, [TABLE]),
      Game.AppNetwork.sendQuiet('CmdActivityThanksgivingExchangeInfoReqMsg', { activityId, subType: COUNTER }, this),
    ]);
    // Both answers are needed, and the panel may have been closed while they were on their way.
    // Otherwise the old list stays.
    if (!tables || !state || this.isDestroyed()) return;
    // Has to be set before the list is filled, since renderRow reads the counts from it.
    this.bought = new Map(state.tlCmdActivityGoods.map(({ buyTimes, refId }) => [refId, buyTimes]));
    // The table also holds the row of type 1 that the turkey page uses.
    const rows = (tables.getData<CornExchange>(TABLE) ?? []).filter(({ type }) => type === COUNTER);
    this.com.tm('list').initVirtualList(this, this.renderRow)(rows);
  }

  private renderRow(_index: number, view: ViewAt<'ui://common/组件_通用_兑换'>, row: CornExchange): void {
    showExchange(view, row, this.bought.get(row.id) ?? 0, (id, count) => this.exchange(id, count));
  }

  private async exchange(refId: number, num: number): Promise<void> {
    const { activityId } = this;
    const request = { refId, num, activityId, subType: COUNTER };
    const answer = await Game.AppNetwork.send('CmdActivityThanksgivingExchangeReqMsg', request, this);
    // A refused exchange changes nothing here.
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    // Counts are fetched anew instead of being added up here, so the limits shown are those of the
    // server.
    void this.load();
  }
}
