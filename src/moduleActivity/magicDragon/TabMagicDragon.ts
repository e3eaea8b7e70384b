/*
 * Lets the player open the dragon activity, follow the points and claim chests. The base class
 * delivers the reward table and the player's state to `updateActivity`, which stores both before
 * `show` draws them. A claim takes the same path with the ids from the server's answer. Rows read
 * `own` and `rewards` while they are drawn, so these fields must be up to date before the list is
 * filled.
 */
import { FW } from '../../framework/FW';
import { CmdTaskStatusEnum } from '../../netProto/CmdInterface';
import type { CmdPlayerActivityMagicDragon } from '../../netProto/messages';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { TabBgActivityBase } from '../../script/controller/ActivityCommon/TabBgActivityBase';
import { statusOf } from '../../script/controller/ActivityCommon/TabGoals';
import { showMagicDragon } from '../../script/controller/hud/right/places';
import { Game } from '../../script/Game';
import type { ShowRows, ViewAt } from '../../uikit';
import { showChestStep } from '../../script/controller/ActivityCommon/chestSteps';
import type { PointReward } from './rewards';

const { TaskStatus_complete: REACHED, TaskStatus_reward: REWARDED } = CmdTaskStatusEnum;

/** The player calls a dragon, whose waves bring points while his city holds out. */
export class TabMagicDragon extends TabBgActivityBase<PointReward, CmdPlayerActivityMagicDragon> {
  static override readonly __cname: string = 'TabMagicDragon';

  protected readonly table = 'magicDragonPointReward';
  /**
   * Stands in until the server has sent a state: not opened, no points, nothing claimed.
   */
  private own: CmdPlayerActivityMagicDragon = { isOpen: false, point: 0, tlRewardId: [] };
  private rewards: readonly PointReward[] = [];
  private showRewards!: ShowRows<PointReward>;
  /**
   * Set by the first `show`, so later updates don't pull the list away from where the player has
   * scrolled.
   */
  private hasScrolled = false;

  getPoolUrl() {
    return 'ui://activityMagicDragon/组件_活动_魔龙入侵' as const;
  }

  private get page(): ViewAt<'ui://activityMagicDragon/组件_活动_魔龙入侵'> {
    return this.com;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { page } = this;
    this.showRewards = page.tm('list').initVirtualList(this, this.renderReward);
    page.tm('组件_通用_建筑_世界').updateByRefId(Game.RefMgr.RefWorldTypeKey.getData('magic_dragon')!.id);
    page.tm('按钮_排行榜').setClick(this, this.showRanks);
    page.tm('按钮_开启活动').setClick(this, this.callDragon);
    page.tm('按钮_前往').setClick(null, showMagicDragon);
    page.tm('按钮_规则介绍').setClick(null, () => Game.CtrlMgr.CtrlTip.showPanelShowHelpByKey('molongruqin'));
  }

  protected updateActivity(rewards: readonly PointReward[], own: CmdPlayerActivityMagicDragon | undefined): void {
    // An update without a state keeps the last one.
    this.own = own ?? this.own;
    this.rewards = rewards;
    this.show(this.own);
  }

  private show({ isOpen, point, tlRewardId }: CmdPlayerActivityMagicDragon): void {
    const { page, rewards } = this;
    page.tmc('状态').selectedPage = isOpen ? '已开启' : '未开启';
    page.tm('文本_积分').fill({ count: point });
    this.showRewards(rewards);
    if (this.hasScrolled) return;
    this.hasScrolled = true;
    // The first chest that is reached but not claimed.
    const waiting = rewards.findIndex(({ id, needPoint }) => needPoint <= point && !tlRewardId.includes(id));
    // If none waits, the number of claimed chests points at the next one: with steps at 100, 300
    // and 600, 300 points and two claims, it is index 2. The upper bound keeps it on the last
    // chest when all are claimed; an empty table gives -1 and no scrolling.
    const shown = waiting < 0 ? Math.min(tlRewardId.length, rewards.length - 1) : waiting;
    if (shown > 0) page.tm('list').scrollToView(shown);
  }

  private renderReward(index: number, view: ViewAt<'ui://async/组件_宝箱_阶段'>, row: PointReward): void {
    const { point: count, tlRewardId } = this.own;
    const status = statusOf(tlRewardId.includes(row.id), row.needPoint <= count);
    // The bar covers the stretch from the step before, or from 0 for the first. With steps at 100,
    // 300 and 600, 300 points fill the second bar with 200 of 200 and leave the third at 0 of 300.
    showChestStep(view, { from: this.rewards[index - 1]?.needPoint ?? 0, to: row.needPoint, count, status });
    view.tm('组件_宝箱').setClick(this, this.tapChest, [row, status]);
  }

  private async tapChest(row: PointReward, status: CmdTaskStatusEnum): Promise<void> {
    if (status === REWARDED) return Game.showTip(FW.G_W('奖励已领取'));
    // A chest that isn't reached yet only shows its contents.
    if (status !== REACHED) return void (await Game.CtrlMgr.getCtrlActivity())?.showPanelMagicDragBoxReward(row);
    const { activityId } = this;
    const answer = await Game.AppNetwork.send('CmdActivityMagicDragonPointRewardReqMsg', { activityId, id: row.id }, this);
    if (!answer) return;
    // Comes before the check for a destroyed page, so the player still sees what he has got.
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    if (this.isDestroyed()) return;
    // The answer's ids replace the whole list of claimed chests, and redrawing turns the chest to
    // claimed.
    this.own = { ...this.own, tlRewardId: answer.tlId };
    this.show(this.own);
  }

  private async callDragon(): Promise<void> {
    const { activityId } = this;
    const { ModelFunctionLimit, ModelPlayer } = Game.ModelMgr;
    // Both conditions are checked before the request, so a player who isn't in the world gets a
    // tip and the server isn't asked.
    if (!ModelFunctionLimit.isFunctionLimitByKey('world', true)) return;
    if (!ModelPlayer.checkPlayerHaveInWorld()) return Game.showTip(FW.G_W('请先进入世界'));
    if (!(await Game.AppNetwork.send('CmdActivityMagicDragonOpenReqMsg', { activityId }, this))) return;
    Game.showTip(FW.G_W('活动开启成功'));
    if (!this.isDestroyed()) this.page.tmc('状态').selectedPage = '已开启';
  }

  private async showRanks(): Promise<void> {
    // A tap may come before the activity's data. It then waits for them, and looks again below,
    // since they may be missing even after loading.
    if (!this.refActivityData && !(await this.untilLoaded())) return;
    if (this.refActivityData) await (await Game.CtrlMgr.getCtrlActivity())?.showPanelMagicDragonRank(this.activityId);
    else Game.showTip(FW.G_W('活动已结束'));
  }
}
