/*
 * Exchanges New Year goods, following two periods: the part in which monsters drop them and the
 * longer activity. updateView works out which one runs and leaves the list to the base class. One
 * request brings both the table and what the player has exchanged, so loadTables keeps its promise
 * in told and ask reads from it. getDataRef and ask turn the server's names into those the base
 * class expects.
 */
import { FW } from '../../framework/FW';
import type { CmdActivityNewYearInfoRspMsg } from '../../netProto/messages';
import type { Exchange } from '../../script/controller/ActivityCommon/exchanges';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { showTimes } from '../../script/controller/ActivityCommon/showTimes';
import { TabActivityTypeExchange } from '../../script/controller/ActivityCommon/TabActivityTypeExchange';
import { Game } from '../../script/Game';
import { RefActivityData } from '../../script/model/activity/RefActivityData';
import type { GoodsList } from '../../script/ref/rows/goods';
import { serverNow } from '../../script/utils/serverCalendar';

/** A row of the activity's table. */
interface Swap {
  readonly id: number;
  readonly limit: number;
  readonly exchangeGoods: GoodsList;
  readonly beExchangeGoods: GoodsList;
}

/** What monsters drop at New Year is exchanged here, for a while longer than they do so. */
export class TabNewYerLimit extends TabActivityTypeExchange {
  static override readonly __cname: string = 'TabNewYerLimit';
  override _explainKey = 'yuandan';

  protected readonly table = 'newYearExchange';
  /** On which players can only exchange what they have. */
  private isLastDay = false;
  /**
   * Holds the promise and not its result, so that ask can wait for a request still under way
   * instead of sending a second one.
   */
  private told: Promise<CmdActivityNewYearInfoRspMsg | undefined> | undefined;

  getPoolUrl() {
    return 'ui://activityNewYear/组件_元旦活动_限时兑换' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    // After the drops have ended the button only tells so; before that it leads to the map.
    this.com.tm('按钮_前往').setClick(this, () => (this.isLastDay ? Game.showTip(FW.G_W('活动已结束')) : toMonsters()));
  }

  /** Runs each day: it may have begun anew. */
  override updateView(): Promise<void> {
    const { com } = this;
    // The first part counts. Where the list is empty or absent, the time of the whole activity
    // takes its place.
    const { cmdActivityTime, tlCmdActivityTime: [part = cmdActivityTime] = [] } = this.getActivityCmd() ?? {};
    // An activity that isn't known counts as the last day too, and so does a part that ends this
    // very second.
    this.isLastDay = !part || part.endTime <= serverNow();
    // One flag sets both, so the label of the countdown and the greyed button can't disagree.
    com.tmc('倒计时').isOn = com.tm('按钮_前往').tmc('变灰').isOn = this.isLastDay;
    if (part) showTimes(com, part);
    return super.updateView();
  }

  /** That of the whole activity. */
  protected override get endTime(): number | undefined {
    return this.getActivityCmd()?.cmdActivityTime.endTime;
  }

  /** They come with what the player has had. */
  protected override async loadTables(): Promise<RefActivityData | undefined> {
    const { activityId } = this;
    this.told = Game.AppNetwork.sendQuiet('CmdActivityNewYearInfoReqMsg', { activityId, isRead: true }, this);
    const told = await this.told;
    return told && RefActivityData.parseActivityData(told.data);
  }

  protected async ask() {
    // Before loadTables has run, or after it failed, there are no rows and ask gives undefined.
    const rows = (await this.told)?.tlCmdPlayerActivityNewYearExchange;
    // For example { id: 3, num: 2 } becomes { refId: 3, buyTimes: 2 }: exchange 3 has been used
    // twice.
    return rows && { tlCmdActivityGoods: rows.map(({ id: refId, num: buyTimes }) => ({ refId, buyTimes })) };
  }

  protected order(exchangeId: number, num: number) {
    return Game.AppNetwork.send('CmdActivityNewYearExchangeReqMsg', { exchangeId, num, activityId: this.activityId });
  }

  /** The columns have names of their own. */
  protected override getDataRef(rows: readonly object[]): readonly Exchange[] {
    // Mind the direction: exchangeGoods is what the player gives, beExchangeGoods what comes back.
    // Swapping them would still compile, as both are a GoodsList.
    return (rows as readonly Swap[]).map(({ beExchangeGoods: reward, exchangeGoods: consume, id, limit: times }) => ({
      id,
      times,
      consume,
      reward,
    }));
  }
}

async function toMonsters(): Promise<void> {
  // Goes to the player's own coordinates on the map, or to 0, 0 where they aren't known.
  const { x = 0, y = 0 } = Game.ModelMgr.ModelPlayer.getCmdPlayer() ?? {};
  (await Game.CtrlMgr.getCtrlWorld())?.doGoWorldScene(x, y);
}
