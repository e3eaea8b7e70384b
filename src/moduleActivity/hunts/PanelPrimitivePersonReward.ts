import { CmdTaskStatusEnum } from '../../netProto/CmdInterface';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { ExporerMonsterId } from '../../script/model/ModelWorldExporer';
import { sortBy } from '../../script/utils/sortBy';
import type { ViewAt } from '../../uikit';
import type { HuntTask, HuntTasks } from './HuntTasks';
import { searchOnMap } from '../../script/controller/explorer/searchOnMap';

const { TaskStatus_complete: REACHED, TaskStatus_reward: REWARDED, TaskStatus_uncomplete: OPEN } = CmdTaskStatusEnum;

const PAGES = { [OPEN]: '前往', [REACHED]: '领取', [REWARDED]: '已领取' } as const;
/** In this order tasks are listed. */
const ORDER = [REACHED, OPEN, REWARDED];

/** What each player gets for his own part in a hunt. */
export class PanelPrimitivePersonReward extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelPrimitivePersonReward';

  private tasks!: HuntTasks;

  getPoolUrl() {
    return 'ui://activityJushou/组件_活动_巨兽_个人奖励' as const;
  }

  init(tasks: HuntTasks): void {
    this.tasks = tasks;
    this.showTasks();
  }

  private showTasks(): void {
    const tasks = sortBy(this.tasks.all, ({ status }) => [ORDER.indexOf(status)]);
    this.com
      .tm('list')
      .initVirtualList(this, this.renderTask)
      .keyedBy(({ row }) => row.id)(tasks);
  }

  private renderTask(_index: number, row: ViewAt<'ui://activityJushou/组件_活动_巨兽_个人奖励_行'>, task: HuntTask): void {
    row.tm('文本_名字').text = task.row.detail ?? '';
    row.tm('文本_数量').text = `${task.count}/${task.target}`;
    row.tmc('类型').selectedPage = PAGES[task.status];
    Game.CtrlMgr.CtrlCommon.loadListItemReward(row, task.row.rewards);
    row.tm('按钮_前往').setClick(this, searchOnMap, [ExporerMonsterId.HONGHUANGJUSHOU]);
    row.tm('按钮_领取').setClick(this, this.claim, [task]);
  }

  private async claim({ row }: HuntTask): Promise<void> {
    if ((await this.tasks.claim(row, this)) && !this.isDestroyed()) this.showTasks();
  }
}
