import { NetSocket } from '../../framework/net/NetSocket';
import type { CmdTaskTokenReward, CmdTaskTokenTake } from '../../netProto/messages';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import type { ShowRows } from '../../uikit';
import { challengePoints } from './challenges';
import { ladderOf, showStep } from './ladder';
import type { Ladder, Step, StepRow } from './ladder';

/** The ladder of the season pass by the points of challenges, which a window with tabs may have. */
export class TabTaskTokenReward extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabTaskTokenReward';

  private rows: readonly CmdTaskTokenReward[] = [];
  private isBought = false;
  private ladder: Ladder | undefined;
  private showSteps!: ShowRows<Step>;

  getPoolUrl() {
    return 'ui://permit/组件_王者令牌_分页_奖励' as const;
  }

  init(): void {
    this.showSteps = this.com.tm('list').initVirtualList(this, this.renderListItem);
    Game.addListener(EventCenterEventType.theNextDay, this, () => void this.request(true));
  }

  override enter(): void {
    NetSocket.msgEventProxy.addListener('CmdPayResultBroMsg', this, () => void this.request(true));
    void this.request();
  }

  override exit(): void {
    NetSocket.msgEventProxy.removeCallerListener(this);
  }

  private async request(stays = false): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdTaskTokenRewardInfoReqMsg', {}, this);
    if (!answer) return;
    this.rows = answer.tlCmdTaskTokenReward;
    this.isBought = answer.cmdTaskPlayerToken.buy;
    await this.updateView(stays);
  }

  private async updateView(stays: boolean): Promise<void> {
    const points = await challengePoints();
    if (this.isDestroyed()) return;
    this.com.tm('文本_当前积分').fill({ num: points });
    this.ladder = ladderOf(this.rows, this.isBought, ({ point }) => point <= points);
    this.showSteps(this.ladder.steps);
    if (!stays) this.com.tm('list').scrollToView(this.ladder.shownFirst);
  }

  private renderListItem(_index: number, row: StepRow, step: Step): void {
    showStep(row, step, String(step.ref.point), {
      isBought: this.isBought,
      take: (taken) => this.take(taken),
      buyLevel: () => this.buyLevel(),
    });
  }

  private buyLevel(): void {
    const { reached, steps } = this.ladder!;
    void Game.CtrlMgr.CtrlPermit!.showPanelTaskTokenLevelBuy({ maxLevel: steps.length, consumptionTimes: reached });
  }

  private async take(tlCmdTaskTokenTake: readonly CmdTaskTokenTake[]): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdTaskTokenRewardTakeRewardReqMsg', { tlCmdTaskTokenTake }, this);
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    const changed = new Map(answer.cmdTaskTokenReward.map((row) => [row.refId, row]));
    this.rows = this.rows.map((row) => changed.get(row.refId) ?? row);
    await this.updateView(true);
  }
}
