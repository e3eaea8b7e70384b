/*
 * Shows goals for the whole sum bought, with the finest rewards on a stage above the list. ask()
 * and take() keep the sum and the taken ids, and goals() derives each status from them. Unlike its
 * siblings here, this tab keeps the order of the table and, once per visit, scrolls to the first
 * goal that isn't finished with.
 */
import { CmdTaskStatusEnum } from '../../netProto/CmdInterface';
import { Game } from '../../script/Game';
import { GoodsType } from '../../script/ref/goodsTypes';
import { RefGame } from '../../script/ref/RefGame';
import type { ViewAt } from '../../uikit';
import { statusOf, TabGoals } from '../../script/controller/ActivityCommon/TabGoals';
import type { Goal, GoalView } from '../../script/controller/ActivityCommon/TabGoals';

/**
 * The row as this tab's own view has it; renderWords() casts the shared row type to it to reach
 * the title and the icon.
 */
type Row = ViewAt<'ui://activityTotalRecharge/组件_充值目标'>;

/** Rewards for all that the player has ever bought. */
export class TabTotalRecharge extends TabGoals {
  static override readonly __cname: string = 'TabTotalRecharge';

  private bought = 0;
  private taken: readonly number[] = [];
  /** The list has shown what comes next since the player came. */
  private hasScrolled = false;

  getPoolUrl() {
    return 'ui://activityTotalRecharge/组件_活动_累充' as const;
  }

  override init(): void {
    super.init();
    // Rows without a showReward add nothing. Two rows of the same kind write to the same stage,
    // the later one last.
    for (const { data } of Game.RefMgr.RefRechargeAccum.getTlRef()) if (data.showReward) this.present(data.showReward);
  }

  override enter(): void {
    // Reset before the base class enters, so that a list update caused by entering can already
    // scroll.
    this.hasScrolled = false;
    super.enter();
  }

  /** The finest rewards stand on the stage, one of each kind. */
  private present(refId: number): void {
    const { com } = this;
    const { RefGoods, RefItem, RefOrnament, RefOrnamentType1 } = Game.RefMgr;
    // What isn't an ornament counts as a building if its item has an effect: the first effect
    // gives the building and its number. Without one the stage stays as it is.
    if (RefGoods.getRef(refId)?.goodsType !== GoodsType.ornament) {
      const [building] = RefItem.getData(refId, false)?.effect ?? [];
      if (building) com.tm('展台_建筑', '组件_通用_建筑').updateByRefId(building.refId, building.number);
      return;
    }
    const ornament = RefOrnament.getData(refId, false);
    // An unknown ornament or type gives no kind, and then neither stage changes.
    const kind = ornament && RefOrnamentType1.getData(ornament.type, false)?.key;
    if (kind === 'marchSkin') void com.tm('展台_行军', '组件_通用_行军').updateByRefId(refId);
    else if (kind === 'baseSkin' && ornament?.worldTypeId)
      com.tm('展台_城堡', '组件_通用_建筑_世界').updateByRefId(ornament.worldTypeId);
  }

  protected async ask(): Promise<boolean> {
    const answer = await Game.AppNetwork.sendQuiet('CmdRechargeAccumInfoReqMsg', {}, this);
    if (answer) [this.bought, this.taken] = [answer.rechargeNum, answer.tlId];
    return !!answer;
  }

  protected goals(): Goal[] {
    return Game.RefMgr.RefRechargeAccum.getTlRef().map(({ data: { desc, id, recharegeNumber: target, rewards } }) => {
      const status = statusOf(this.taken.includes(id), this.bought >= target);
      return { id, words: desc, rewards, count: this.bought, target, status };
    });
  }

  /**
   * The order must stay that of goals(), because updateList() uses an index from there to scroll
   * the list.
   */
  protected override arrange(goals: Goal[]): Goal[] {
    return goals;
  }

  protected override updateList(): void {
    super.updateList();
    // The base class updates the list first, since rows must be there to scroll to. Later updates,
    // such as after a reward, leave the player's position alone.
    if (this.hasScrolled || this.isDestroyed()) return;
    this.hasScrolled = true;
    const next = this.goals().findIndex(({ status }) => status !== CmdTaskStatusEnum.TaskStatus_reward);
    // Goes one row higher, so the row before stays in view: if the first three are rewarded, next
    // is 3 and the list scrolls to 2. At 0 it can't go below 0, and with all rewarded next is -1
    // and nothing moves.
    if (next >= 0) this.com.tm('list').scrollToView(Math.max(0, next - 1), false, true);
  }

  protected override renderWords(view: GoalView, { count, id, status, target, words }: Goal): void {
    const row = view as unknown as Row;
    const colour = status === CmdTaskStatusEnum.TaskStatus_uncomplete ? '#b3343f' : '#2f7d43';
    // The count is capped at the target, so 500 bought for a goal of 300 reads 300/300.
    row.tm('文本_标题', 'title').text = `${words} ([color=${colour}]${Math.min(count, target)}[/color]/${target})`;
    const picture = Game.RefMgr.RefRechargeAccum.getData(id)?.rewardIcon;
    row.tm('icon').url = RefGame.urlOf(picture);
  }

  protected async take(id: number) {
    const answer = await Game.AppNetwork.send('CmdRechargeAccumTakeRewardReqMsg', { id }, this);
    if (!answer) return undefined;
    this.taken = answer.tlId;
    // The activity model gets the same answer, so its own data doesn't lag behind this tab.
    Game.ModelMgr.ModelActivity.updateDataTotalRecharge(answer);
    return answer.cmdGoodsList.tlCmdGoods;
  }
}
