import { FW } from '../../framework/FW';
import { StringUtil } from '../../framework/utils/StringUtil';
import type { CmdTaskHero } from '../../netProto/messages';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { Game } from '../../script/Game';
import type { NamedTask } from '../../script/ref/rows/tasks';
import type { ShowRows, ViewAt } from '../../uikit';

/** The hero of whom the tasks tell. */
const HERO = 1_200_012;

/** Tasks that make one hero great. */
export class TabActivityHeroLevelUp extends TabActivityBase {
  static override readonly __cname: string = 'TabActivityHeroLevelUp';

  private readonly tasks = new Map<number, CmdTaskHero>();
  private showTasks!: ShowRows<NamedTask>;

  getPoolUrl() {
    return 'ui://activityHeroUpLevel/组件_活动_英雄升级' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { com } = this;
    this.showTasks = com.tm('list').initVirtualList(this, this.renderTask);
    com.tm('文本_名字').fill({ name: this.heroName });
    com.tm('组件_背景').updateByRefId(HERO);
  }

  private get heroName(): string {
    return Game.RefMgr.RefHero.getData(HERO)?.name ?? '';
  }

  /** Without the activity the page goes. */
  override checkIsOpen(): boolean {
    if (Game.ModelMgr.ModelActivity.cmdGameActivity?.taskHero) return true;
    Game.showTip(FW.G_W('活动已结束'));
    this.leave();
    return false;
  }

  override async updateView(): Promise<void> {
    if (!this.checkIsOpen()) return;
    const told = await Game.AppNetwork.sendQuiet('CmdTaskHeroInfoReqMsg', {}, this);
    if (!told || this.isDestroyed()) return;
    for (const task of told.tlCmdTaskHero) this.tasks.set(task.refId, task);
    this.showPeriod(told.cmdActivityTime);
    this.showTasks(Game.RefMgr.RefHeroTask.getTlRef().map(({ data }) => data));
  }

  private renderTask(_index: number, row: ViewAt<'ui://activityHeroUpLevel/组件_英雄升级_项'>, task: NamedTask): void {
    const { CtrlCommon } = Game.CtrlMgr;
    const own = this.tasks.get(task.id);
    row.tm('组件_任务描述').text = StringUtil.format(task.name, this.heroName);
    CtrlCommon.loadListItemReward(row, task.rewards);
    CtrlCommon.loadTaskPrg(row, task.completeCondition[0]?.number ?? 0, own);
    CtrlCommon.loadTaskStatus.call(this, row, own, task);
  }

  onGoTo({ completeCondition }: NamedTask): void {
    void Game.CtrlMgr.CtrlCondition.onClickGo('PanelNewerCarnival', completeCondition);
  }

  async onGetReward(refId: number): Promise<void> {
    if (!this.checkIsOpen()) return;
    const answer = await Game.AppNetwork.send('CmdTaskHeroTakeRewardReqMsg', { refId }, this);
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    if (this.isDestroyed()) return;
    this.tasks.set(refId, answer.cmdTaskHero);
    this.com.tm('list').refreshVirtualList();
  }
}
