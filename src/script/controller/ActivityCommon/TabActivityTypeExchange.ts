import { FW } from '../../../framework/FW';
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import type { CmdActivityGoods, CmdGoodsList } from '../../../netProto/messages';
import type { Component, ViewAt } from '../../../uikit';
import { Game } from '../../Game';
import type { RefActivityData } from '../../model/activity/RefActivityData';
import { endOf } from '../../model/activity/list';
import { countdown } from '../../utils/countdown';
import { serverNow } from '../../utils/serverCalendar';
import { showExchange } from './exchanges';
import type { Exchange } from './exchanges';
import type { HubButton } from './hubButtons';
import { TabActivityBase } from './TabActivityBase';

/** All pages that `exchangePage` makes are alike to code. */
type Page = ViewAt<'ui://activityTypeExchange/组件_活动类型_兑换'>;

/** Base of pages on which players exchange what they collect during an activity. */
export abstract class TabActivityTypeExchange<Row extends Exchange = Exchange> extends TabActivityBase {
  static override readonly __cname: string = 'TabActivityTypeExchange';

  /** Of the activity, with the exchanges. */
  protected abstract readonly table: string;
  /** How often the player has had what. */
  protected abstract ask(): Promise<{ readonly tlCmdActivityGoods: readonly CmdActivityGoods[] } | undefined>;
  /** Not in the page's name: what it brings is shown even if the player has left. */
  protected abstract order(refId: number, num: number): Promise<{ readonly cmdGoodsList: CmdGoodsList } | undefined>;
  /** Leads to where what the exchanges cost is sold. */
  protected doToShop?(): unknown;

  private bought: ReadonlyMap<number, number> = new Map();

  override init(button: HubButton): void {
    super.init(button);
    const com = this.com as Page;
    // Windows have no such button
    const more = (this.com as Component).getChild('按钮_获取兑换券');
    if (more) more.visible = !!this.doToShop && Game.AppSdk.isShowPayBtn();
    more?.setClick(this, this.toShop);
    countdown(this, {
      until: () => this.endTime,
      tick: (seconds) => (com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
    });
  }

  override async updateView(): Promise<void> {
    const { table } = this;
    const [tables, state] = await Promise.all([this.loadTables(), this.ask()]);
    if (!tables || !state || this.isDestroyed()) return;
    this.bought = new Map(state.tlCmdActivityGoods.map(({ buyTimes, refId }) => [refId, buyTimes]));
    const rows = this.getDataRef(tables.getData<Row>(table) ?? []);
    (this.com as Page).tm('list').initVirtualList(this, this.renderRow)(rows);
  }

  /** Runs before the player's state is asked for. */
  protected loadTables(): Promise<RefActivityData | undefined> {
    return Game.ModelMgr.ModelActivity.getActivityTables(this.activityId, [this.table]);
  }

  /** Which of them the page shows. */
  protected getDataRef(rows: readonly Row[]): readonly Row[] {
    return rows;
  }

  /** Pages with rows of their own fill them by themselves. */
  protected showRow(view: Component, row: Row, bought: number): void {
    showExchange(view as ViewAt<'ui://common/组件_通用_兑换'>, row, bought, (id, count) => this.exchange(id, count));
  }

  private renderRow(_index: number, view: ViewAt<'ui://common/组件_通用_兑换'>, row: Row): void {
    this.showRow(view, row, this.bought.get(row.id) ?? 0);
  }

  protected async exchange(id: number, count: number): Promise<void> {
    const answer = await this.order(id, count);
    if (answer) await Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
  }

  /** What they cost may be taken for longer than it is sold. */
  private toShop(): void {
    if ((endOf(this.getActivityCmd()) ?? 0) > serverNow()) this.doToShop?.();
    else Game.showTip(FW.G_W('活动已结束'));
  }
}
