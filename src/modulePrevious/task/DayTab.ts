import { FW } from '../../framework/FW';
import { NetSocket } from '../../framework/net/NetSocket';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { CmdTaskStatusEnum } from '../../netProto/CmdInterface';
import type { CmdTask } from '../../netProto/messages';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import type { Task } from '../../script/ref/rows/tasks';
import { ShareType } from '../../script/sdk/sharing';
import { countdown } from '../../script/utils/countdown';
import type { ViewAt } from '../../uikit';
import { progressOf } from './rows';

const { TaskStatus_complete: COMPLETE, TaskStatus_uncomplete: OPEN } = CmdTaskStatusEnum;

export type DayTask = Pick<CmdTask, 'refId' | 'tlCmdTaskCondition' | 'cmdTaskStatusEnum'>;
type DayRow = Pick<ViewAt<'ui://task/组件_任务_每日任务行'>, 'tm' | 'tmc'>;
type Asked = Pick<Task, 'id' | 'detail' | 'completeCondition'>;

/** The chests of a day, by their numbers. */
export const CHESTS = [1, 2, 3, 4] as const;
export type ChestNumber = (typeof CHESTS)[number];

/** Base of pages with tasks of the day. Some earn more than others, and can be dealt anew; together they fill four chests. */
export abstract class DayTab<T extends DayTask> extends AppGameTabUsePool {
  static override readonly __cname: string = 'DayTab';

  /** Task that is done by telling others of the game. */
  protected abstract readonly shareId: number;
  protected tasks: readonly T[] = [];
  private isFree = false;

  protected abstract request(): Promise<void>;
  protected abstract onGotRewards(refId: number): Promise<void>;
  protected abstract onClickFresh(task: T): Promise<void>;

  init(): void {
    Game.addListener(EventCenterEventType.shareSuccess, this, this.request);
    Game.addListener(EventCenterEventType.theNextDay, this, this.request);
    // The server's day may begin after that of this clock
    NetSocket.msgEventProxy.addListener('CmdGameResetBroMsg', this, this.request);
  }

  override enter(): void {
    void this.request();
  }

  private get page() {
    return this.com as Pick<ViewAt<'ui://task/组件_任务_每日任务'>, 'tm'>;
  }

  // ---- The day ----

  /** How often a task can still be dealt anew for free, and when the day ends. */
  protected showRest(refreshTimes: number): void {
    const { page } = this;
    this.isFree = refreshTimes > 0;
    page.tm('文本_刷新次数').text = refreshTimes;
    countdown<this>(this, {
      until: () => Game.ModelMgr.ModelTime.getNextResetTime(),
      tick: (seconds) => (page.tm('文本_剩余时间').text = TimeUtil.timeSec2HMSStr2(seconds)),
    });
  }

  /** How far the day is, in whatever fills it. */
  protected showDay(value: number, max: number): void {
    this.page.tm('文本_任务进度').text = `（${value}/${max}）`;
    Object.assign(this.page.tm('进度条_任务进度'), { max, value });
  }

  protected showChest(n: ChestNumber, page: '未完成' | '已完成' | '已领取', tap: () => unknown): void {
    const chest = this.page.tm(`宝箱${n}`);
    chest.tmc('宝箱状态').selectedPage = page;
    chest.tm('按钮_点击').setClick(this, tap);
  }

  // ---- Tasks ----

  /** `rate`: how many times its reward is given. */
  protected showTask(item: DayRow, task: T, row: Asked, rate: number): void {
    const { cmdTaskStatusEnum: status, refId } = task;
    const open = this.isFree ? '未完成免费' : '未完成钻石';
    item.tmc('任务状态').selectedPage = status === OPEN ? open : status === COMPLETE ? '已完成' : '已领取';
    item.tmc('倍数').isOn = rate > 1;
    item.tm('文本_倍数').text = `X${rate}`;
    item.tm('文本_任务要求').text = row.detail;
    item.tm('文本_任务数量').text = FW.G_W('任务进度: ') + progressOf(task, row);
    item.tm('按钮_前往').text = refId === this.shareId ? FW.G_W('分 享') : FW.G_W('前 往');
    item.tm('按钮_钻石刷新', '文本_数量').text = Game.RefMgr.RefTaskConfig.setting('refreshConsume') ?? 0;
    for (const button of ['按钮_刷新', '按钮_钻石刷新'] as const) item.tm(button).setClick(this, this.onClickFresh, [task]);
    item.tm('按钮_前往').setClick(this, this.clockGoTo, [row]);
    item.tm('按钮_领取').setClick(this, this.onGotRewards, [refId]);
    item.tm('按钮_透明').setClick(this, this.tapRow, [task, row]);
  }

  private tapRow({ cmdTaskStatusEnum, refId }: T, row: Asked): void {
    if (cmdTaskStatusEnum === COMPLETE) void this.onGotRewards(refId);
    else if (cmdTaskStatusEnum === OPEN) this.clockGoTo(row);
  }

  private clockGoTo({ completeCondition, id }: Asked): void {
    if (id === this.shareId) Game.AppSdk.shareAppMessage(ShareType.daily_task);
    else void Game.CtrlMgr.CtrlCondition.onClickGo('PanelTask', completeCondition);
  }

  /** Puts a task in the place of what it was before. */
  protected replace(task: T): void {
    this.tasks = this.tasks.map((each) => (each.refId === task.refId ? task : each));
  }
}
