import { CmdTaskStatusEnum } from '../../../netProto/CmdInterface';
import type { CmdActivityTask } from '../../../netProto/messages';
import type { ViewAt } from '../../../uikit';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';
import type { BoxTask } from './giftBox';
import { renews } from '../../utils/renews';

const TABLE = 'welfareTask';
const { TaskStatus_complete: WAITS, TaskStatus_reward: TAKEN } = CmdTaskStatusEnum;

/** What brings tickets for a gift box. */
export class PanelGiftBoxTask extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelGiftBoxTask';

  private activityId = 0;
  private rows: readonly BoxTask[] = [];
  private states: readonly CmdActivityTask[] = [];

  getPoolUrl() {
    return 'ui://activityGiftBox/组件_活动_福利礼盒_任务' as const;
  }

  init({ activityId }: { readonly activityId: number }): void {
    this.activityId = activityId;
    void this.load();
    renews(this, this.load, activityId);
  }

  private async load(): Promise<void> {
    const { activityId } = this;
    const [told, tables] = await Promise.all([
      Game.AppNetwork.sendQuiet('CmdActivityWelfareTaskInfoReqMsg', { activityId }, this),
      Game.ModelMgr.ModelActivity.getActivityTables(activityId, [TABLE]),
    ]);
    if (!told || !tables || this.isDestroyed()) return;
    this.rows = tables.getData<BoxTask>(TABLE) ?? [];
    this.states = told.tlCmdActivityTask;
    this.show();
  }

  private show(): void {
    const { CtrlCommon } = Game.CtrlMgr;
    const known = this.states.filter(({ refId }) => this.rows.some(({ id }) => id === refId));
    const sorted = known.toSorted((a, b) => CtrlCommon.sortTaskByStatus(a, b));
    this.com
      .tm('list')
      .initVirtualList(this, this.renderTask)
      .keyedBy(({ refId }) => refId)(sorted);
  }

  private renderTask(_index: number, row: ViewAt<'ui://activityGiftBox/组件_福利礼盒_任务'>, state: CmdActivityTask): void {
    const { cmdTaskStatusEnum: status, refId, tlCmdTaskCondition } = state;
    const { completeCondition, name, rewards } = this.rows.find(({ id }) => id === refId)!;
    row.tm('title').text = name;
    row.tm('文本_进度').text = `${tlCmdTaskCondition[0]?.number ?? 0}/${completeCondition[0]?.number ?? 0}`;
    row.tmc('状态').selectedPage = status === WAITS ? '领取' : status === TAKEN ? '已领取' : '前往';
    Game.CtrlMgr.CtrlCommon.loadListItemReward(row, rewards);
    row.tm('按钮_前往').setClick(this, () => Game.CtrlMgr.CtrlCondition.onClickGo(this.className, completeCondition));
    row.tm('按钮_领取').setClick(this, this.claim, [refId]);
  }

  private async claim(refId: number): Promise<void> {
    const { activityId } = this;
    const answer = await Game.AppNetwork.send('CmdActivityWelfareTaskRewardReqMsg', { refId, activityId });
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    if (this.isDestroyed()) return;
    this.states = this.states.map((state) => (state.refId === refId ? answer.cmdActivityTask : state));
    this.show();
  }
}
