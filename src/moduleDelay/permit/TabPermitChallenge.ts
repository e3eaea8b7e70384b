import type { CmdTaskPermit } from '../../netProto/messages';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import { sortBy } from '../../script/utils/sortBy';
import type { ShowRows, ViewAt } from '../../uikit';
import { showChallenge } from './challenges';

/** Needs a function of its own. */
const COMMANDER = 901008;

/** Tasks of the day, which earn points. */
export class TabPermitChallenge extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabPermitChallenge';

  private tasks: readonly CmdTaskPermit[] = [];
  private showTasks!: ShowRows<CmdTaskPermit>;

  getPoolUrl() {
    return 'ui://permit/组件_挑战通信证_分页_挑战' as const;
  }

  init(): void {
    this.showTasks = this.com
      .tm('list')
      .initVirtualList(this, this.renderListItem)
      .keyedBy(({ refId }) => refId);
    Game.addListener(EventCenterEventType.theNextDay, this, this.request);
    void this.request();
  }

  private async request(): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdTaskPermitInfoReqMsg', {}, this);
    if (answer) this.updateView(answer.tlCmdTaskPermit);
  }

  private updateView(tasks: readonly CmdTaskPermit[]): void {
    const isOpen = Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('task_commander');
    this.tasks = sortBy([...tasks], ({ refId }) => [refId]);
    this.showTasks(this.tasks.filter(({ refId }) => refId !== COMMANDER || isOpen));
  }

  private renderListItem(_index: number, row: ViewAt<'ui://permit/组件_挑战_行'>, task: CmdTaskPermit): void {
    const ref = Game.RefMgr.RefTaskPermit.getData(task.refId);
    if (ref) showChallenge(row, ref, task, (refId) => this.takeReward(refId));
  }

  private async takeReward(refId: number): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdTaskPermitTakeRewardReqMsg', { refId }, this);
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    this.updateView([...this.tasks.filter((task) => task.refId !== refId), answer.cmdTaskPermit, ...answer.tlCmdTaskPermit]);
  }
}
