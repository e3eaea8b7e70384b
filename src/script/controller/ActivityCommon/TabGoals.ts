import { FW } from '../../../framework/FW';
import { CmdTaskStatusEnum } from '../../../netProto/CmdInterface';
import { AppGameTabUsePool } from '../../base/AppGameTabUsePool';
import { Game } from '../../Game';
import type { GoodsList } from '../../ref/rows/goods';
import { renews } from '../../utils/renews';
import { sortBy } from '../../utils/sortBy';
import type { ShowRows, ViewAt } from '../../../uikit';
import { showTimes } from './showTimes';

export type GoalView = ViewAt<'ui://shopConsume/组件_目标'>;
type Page = ViewAt<'ui://shopConsume/组件_活动_消费'>;
/** As claims are answered. */
type Gained = readonly { readonly refId: number; readonly number: number }[];

const { TaskStatus_complete: WAITS, TaskStatus_reward: TAKEN, TaskStatus_uncomplete: OPEN } = CmdTaskStatusEnum;
/** What waits comes first, what is taken last. */
const ORDER = [WAITS, OPEN, TAKEN];

/** Something to reach. */
export interface Goal {
  readonly id: number;
  readonly words: string;
  readonly rewards: GoodsList;
  readonly count: number;
  readonly target: number;
  readonly status: CmdTaskStatusEnum;
  /** The server hasn't told about it. */
  readonly isUnknown?: boolean;
}

export const statusOf = (isTaken: boolean, isReached: boolean): CmdTaskStatusEnum => (isTaken ? TAKEN : isReached ? WAITS : OPEN);

/** Base of tabs with rewards for what the player has done, such as buying or spending. */
export abstract class TabGoals extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabGoals';

  protected showGoals!: ShowRows<Goal>;
  /** Of pages that belong to one. */
  protected activityId = 0;

  /** Has the server tell how far the player is. False without an answer. */
  protected abstract ask(): Promise<boolean>;
  /** Nothing is shown without them. */
  protected abstract goals(): readonly Goal[] | undefined;
  /** Answers what the player has got, once that is noted. */
  protected abstract take(id: number): Promise<Gained | undefined>;

  init(_param?: unknown): void {
    this.showGoals = (this.com as Page)
      .tm('list')
      .initVirtualList(this, this.renderListItem)
      .keyedBy(({ id }) => id);
    this.showPeriod();
    renews(this, this.renew, this.activityId);
  }

  /** Tells from when to when that is. */
  protected showPeriod(): void {
    const time = Game.ModelMgr.ModelActivity.getCmdAcivityById(this.activityId)?.cmdActivityTime;
    if (time) showTimes(this.com, time);
  }

  /** What counts for a day or a week may begin anew. */
  private renew(): void {
    this.showPeriod();
    if (this.isEnter) void this.updateView();
  }

  override enter(): void {
    void this.updateView();
  }

  override becomeTop(opened: boolean): void {
    if (!opened) void this.updateView();
  }

  protected async updateView(): Promise<void> {
    if (await this.ask()) this.updateList();
  }

  protected updateList(): void {
    const goals = this.isDestroyed() ? undefined : this.goals();
    if (goals) this.showGoals(this.arrange([...goals]));
  }

  protected arrange(goals: Goal[]): Goal[] {
    return sortBy(goals, ({ id, isUnknown, status }) => [ORDER.indexOf(status), Number(!!isUnknown), id]);
  }

  protected renderWords(row: GoalView, { count, target, words }: Goal): void {
    row.tm('文本_登入').text = words;
    row.tm('文本_条件').text = `${Math.min(count, target)}/${target}`;
  }

  protected renderListItem(_index: number, row: GoalView, goal: Goal): void {
    const { rewards, status } = goal;
    this.renderWords(row, goal);
    Game.CtrlMgr.CtrlCommon.loadListItemReward(row, rewards);
    row.tmc('领取状态').selectedPage = status === OPEN ? '未完成' : status === WAITS ? '领取' : '已领取';
    row.tm('按钮_前往').setClick(this, this.onGo, [goal]);
    row.tm('按钮_领取').setClick(this, this.onGetReward, [goal]);
  }

  protected onGo(_goal: Goal): unknown {
    return Game.CtrlMgr.getCtrlShopl().then((ctrl) => ctrl?.showPanelShop('TabDiamondShop'));
  }

  private async onGetReward({ id, status }: Goal): Promise<void> {
    if (status === TAKEN) {
      Game.showTip(FW.G_W('您已经领取过奖励了'));
      return;
    }
    const goods = await this.take(id);
    if (!goods) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(goods);
    this.updateList();
  }
}
