/*
 * Shows daily goals from tables that come with the activity itself. One answer brings both halves:
 * the tables, kept in `tables`, and the player's progress, kept in `own`. goals() combines them,
 * and take() replaces the progress with what the server returns after a reward.
 */
import { ProtoCoder } from '../../framework/net/ProtoCoder';
import type { CmdPlayerActivityDailyRecharge } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { RefActivityData } from '../../script/model/activity/RefActivityData';
import type { RechargeGoal } from '../../script/ref/rows/payment';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { statusOf, TabGoals } from '../../script/controller/ActivityCommon/TabGoals';
import type { Goal } from '../../script/controller/ActivityCommon/TabGoals';

/** Rewards for what the player buys within a day, as long as an activity runs. */
export class TabDailyRecharge extends TabGoals {
  static override readonly __cname: string = 'TabDailyRecharge';

  private tables: RefActivityData | undefined;
  /**
   * Stands in until the server has told the progress, so goals() can count from 0 with nothing
   * taken.
   */
  private own: CmdPlayerActivityDailyRecharge = { dailyRechargeNum: 0, tlId: [] };

  getPoolUrl() {
    return 'ui://activity/组件_活动_每日累充' as const;
  }

  override init({ activityId }: Pick<HubButton, 'activityId'>): void {
    // Stored before the base class starts, because ask() and take() send this id.
    this.activityId = activityId;
    super.init();
  }

  override release(): void {
    // The parsed tables belong to this tab, so they go with it; there are none if no answer ever
    // came.
    this.tables?.destroy();
  }

  protected async ask(): Promise<boolean> {
    const { activityId } = this;
    const answer = await Game.AppNetwork.sendQuiet('CmdActivityInfoReqMsg', { activityId }, this);
    // The tab may have been destroyed while it waited. Tables parsed after that would be stored on
    // a tab that is already gone.
    if (!answer || this.isDestroyed()) return false;
    const { cmdPlayerActivity, data } = answer.cmdActivity;
    this.tables = Game.ModelMgr.ModelActivity.parseActivityInfoRef(this.tables, data);
    // An answer without a payload leaves the last known progress in place.
    this.own = ProtoCoder.payloadOf(cmdPlayerActivity) ?? this.own;
    return true;
  }

  protected goals(): Goal[] | undefined {
    const { dailyRechargeNum: count, tlId } = this.own;
    // Undefined until tables have arrived, which differs from an empty list. A goal is reached at
    // its exact target: 30 bought of 30 is enough.
    return this.tables?.getData<RechargeGoal>('rechargeDaily')?.map(({ desc, id, recharegeNumber: target, rewards }) => ({
      id,
      words: desc,
      rewards,
      count,
      target,
      status: statusOf(tlId.includes(id), count >= target),
    }));
  }

  protected async take(id: number) {
    const { activityId } = this;
    const answer = await Game.AppNetwork.send('CmdActivityDailyRechargeRewardReqMsg', { activityId, id }, this);
    if (answer) this.own = answer.cmdPlayerActivityDailyRecharge;
    return answer?.cmdGoodsList.tlCmdGoods;
  }
}
