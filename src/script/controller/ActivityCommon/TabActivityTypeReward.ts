import { FW } from '../../../framework/FW';
import { CmdTaskStatusEnum } from '../../../netProto/CmdInterface';
import type { CmdGoodsList } from '../../../netProto/messages';
import type { ViewAt } from '../../../uikit';
import { Game } from '../../Game';
import type { GoodsList } from '../../ref/rows/goods';
import { TabActivityBase } from './TabActivityBase';

/** All pages that `loginPage` makes are alike to code. */
type Page = ViewAt<'ui://activityTypeReward/组件_活动类型_登录奖励'>;

const { TaskStatus_complete: WAITS, TaskStatus_reward: TAKEN, TaskStatus_uncomplete: LATER } = CmdTaskStatusEnum;

/** What a day of the activity brings. */
interface LoginDay {
  readonly day: number;
  readonly rewardDaily: GoodsList;
}

interface LoginState {
  /** On how many days of the activity the player has been in the game. */
  readonly loginDay: number;
  /** Days whose rewards he has taken. */
  readonly tlRewardDailyId: readonly number[];
}

/** A day as its row shows it. */
export interface DayRow {
  readonly row: LoginDay;
  readonly refId: number;
  readonly cmdTaskStatusEnum: CmdTaskStatusEnum;
  readonly isNext: boolean;
}

/** Base of pages with a reward for each day on which the player comes during an activity. */
export abstract class TabActivityTypeReward extends TabActivityBase {
  static override readonly __cname: string = 'TabActivityTypeReward';

  /** Of the activity, with the days. */
  protected abstract readonly table: string;
  protected abstract ask(): Promise<LoginState | undefined>;
  /** Not in the page's name: what it brings is shown even if the player has left. */
  protected abstract take(
    day: number,
  ): Promise<(Pick<LoginState, 'tlRewardDailyId'> & { readonly cmdGoodsList: CmdGoodsList }) | undefined>;

  private days: readonly LoginDay[] = [];
  private loginDay = 0;

  override async updateView(): Promise<void> {
    if (!this.checkIsOpen()) return;
    const { activityId, table } = this;
    const [tables, state] = await Promise.all([Game.ModelMgr.ModelActivity.getActivityTables(activityId, [table]), this.ask()]);
    if (!tables || !state || this.isDestroyed()) return;
    this.days = tables.getData<LoginDay>(table) ?? [];
    this.loginDay = state.loginDay;
    this.showDays(state.tlRewardDailyId);
  }

  /** Those that wait come first. */
  protected arrange(rows: DayRow[]): DayRow[] {
    return rows.toSorted((a, b) => Game.CtrlMgr.CtrlCommon.sortTaskByStatus(a, b));
  }

  protected showDays(taken: readonly number[]): void {
    const { days, loginDay } = this;
    const stateOf = (day: number): CmdTaskStatusEnum => (taken.includes(day) ? TAKEN : day > loginDay ? LATER : WAITS);
    const hasWaiting = days.some(({ day }) => stateOf(day) === WAITS);
    const rows = days.map((row): DayRow => {
      const { day } = row;
      return { row, refId: day, cmdTaskStatusEnum: stateOf(day), isNext: !hasWaiting && day === loginDay + 1 };
    });
    (this.com as Page)
      .tm('list')
      .initVirtualList(this, this.renderDay)
      .keyedBy(({ refId }) => refId)(this.arrange(rows));
  }

  private renderDay(_index: number, item: ViewAt<'ui://common/组件_通用_登录奖励'>, day: DayRow): void {
    const { CtrlCommon } = Game.CtrlMgr;
    item.tm('组件_任务描述').text = FW.G_W('第{0}天福利', day.refId);
    item.tmc('明日可领').isOn = day.isNext;
    CtrlCommon.loadListItemReward(item, day.row.rewardDaily);
    CtrlCommon.loadTaskStatus.call(this, item, day);
  }

  async onGetReward(day: number): Promise<void> {
    if (!this.checkIsOpen()) return;
    const answer = await this.take(day);
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    if (!this.isDestroyed()) this.showDays(answer.tlRewardDailyId);
  }
}
