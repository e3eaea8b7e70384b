import { FW } from '../../framework/FW';
import { CmdTaskStatusEnum } from '../../netProto/CmdInterface';
import type { CmdTaskTimeChange } from '../../netProto/messages';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { showRewards } from '../../script/controller/common/rows/goods';
import { Game } from '../../script/Game';
import type { TimeTaskChange } from '../../script/ref/rows/tasks';
import type { ShowRows } from '../../uikit';
import { pointOn } from '../task/rows';
import { chapterRows, goTo } from './chapterTasks';
import { obstacleToEra, showEras } from './eras';

const { TaskStatus_complete: COMPLETE, TaskStatus_reward: REWARDED } = CmdTaskStatusEnum;

/** The player's era, the next one, and what leads there. */
export class PanelPlayerAgePage extends PanelFullBase {
  static override readonly __cname: string = 'PanelPlayerAgePage';

  override defaultTitle = FW.G_W('时代');
  private showTasks!: ShowRows<CmdTaskTimeChange>;
  /** All that leads to the next era. */
  private isDone = false;

  getPoolUrl() {
    return 'ui://gameAge/组件_时代_时代篇章' as const;
  }

  init(): void {
    const { com } = this;
    com.tm('按钮_晋升').setClick(this, this.onTimeChange);
    com.tm('按钮_全部领取').setClick(this, this.onClickAllGot);
    this.showTasks = com
      .tm('list')
      .initVirtualList(this, chapterRows.renderListItem)
      .keyedBy(({ refId }) => refId);
    this.updateView();
    void this.request();
  }

  private async request(): Promise<void> {
    if (await Game.AppNetwork.sendQuiet('CmdTaskTimeChangeInfoReqMsg', {}, this)) this.updateView();
  }

  private updateView(): void {
    showEras(this.com);
    showRewards(this.com, 'list2', Game.ModelMgr.ModelPlayer.eraAt(1)?.levelUpReward ?? []);
    this.updateTaskList();
  }

  private updateTaskList(): void {
    const { com } = this;
    const tasks = Game.ModelMgr.ModelTask.getSortTimeTask().filter(leadsOn);
    const states = tasks.map(({ cmdTaskStatusEnum }) => cmdTaskStatusEnum);
    const chapterLevel = tasks.length ? undefined : nextChapterLevel();
    this.showTasks(tasks);
    com.tm('文本_提示').text = chapterLevel ? FW.G_W('通往新时代的任务{0}级开放', chapterLevel) : '';
    this.isDone = !chapterLevel && states.every((state) => state === REWARDED);
    com.tmc('可晋升').isOn = !obstacleToEra(this.isDone);
    com.tmc('可领取').isOn = states.includes(COMPLETE);
  }

  // ---- Tasks ----

  clockGoTo(task: TimeTaskChange): void {
    void goTo(this.className, this.className, task);
  }

  async onClickGot(refId: number): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdTaskTimeChangeTakeRewardReqMsg', { refId });
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    pointOn();
    if (!this.destroyed) this.updateTaskList();
  }

  private async onClickAllGot(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdTaskTimeChangeTakeAllRewardReqMsg', {});
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    if (!this.destroyed) await this.request();
  }

  // ---- The next era ----

  private onTimeChange(): void {
    const obstacle = obstacleToEra(this.isDone);
    if (obstacle) return Game.showTip(obstacle);
    void Game.CtrlMgr.CtrlTip.showPanelTip({
      tip: FW.G_W('是否确定进行时代晋升?'),
      isDouble: true,
      rightCallback: () => void Game.CtrlMgr.CtrlPlayerAge!.promoteFromPage(),
    });
  }
}

const playerLevel = (): number => Game.ModelMgr.ModelPlayer.getCmdPlayer()?.level ?? 1;

/** At which more tasks of the player's era come. */
const nextChapterLevel = (): number | undefined =>
  Game.RefMgr.RefTimeChapter.getTlRef().find(
    ({ data }) => data.timeChangeRefId === Game.ModelMgr.ModelPlayer.era && data.needLevel > playerLevel(),
  )?.data.needLevel;

/** Whether a task belongs to the player's era. */
const leadsOn = ({ refId }: CmdTaskTimeChange): boolean =>
  Game.RefMgr.RefTimeTaskChange.getData(refId, false)?.time === Game.ModelMgr.ModelPlayer.era + 1;
