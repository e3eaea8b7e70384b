/*
 * Lists what scores in the war are worth and lets the player claim it. init() draws the rows from
 * the reference table at once; updateView() then asks the server for score, result and claimed
 * rewards, keeps them in the fields and draws again. Both ways to claim end in claim(), which
 * takes the new list of claimed rewards from the answer. Rows work out their state from these
 * fields while they are drawn, so a changed field needs a show() after it.
 */
import { FW } from '../../framework/FW';
import { CmdBattleCrossServerState } from '../../netProto/CmdInterface';
import { showRewards } from '../../script/controller/common/rows/goods';
import { Game } from '../../script/Game';
import type { SideRewards } from '../../script/ref/rows/activities';
import { serverNow, weekday } from '../../script/utils/serverCalendar';
import type { ViewAt } from '../../uikit';
import { WarTab } from './WarTab';

/**
 * The score is both the threshold and the id under which a reward is claimed and found in
 * `claimed`.
 */
type ScoreReward = SideRewards & { readonly score: number };

const DAYS = 7;

/** What the player's score in the war is worth, to winners and to losers. */
export class TabActivityCrossServiceReward extends WarTab {
  static override readonly __cname: string = 'TabActivityCrossServiceReward';
  override _explainKey = 'kuafujifen';

  private claimed: readonly number[] = [];
  private score = 0;
  /** Unknown before the end. */
  private isWin: boolean | undefined;

  getPoolUrl() {
    return 'ui://activityCrossService/组件_活动_跨服战_积分兑奖_分页' as const;
  }

  override init(): void {
    super.init();
    this.com.tm('按钮_领奖').setClick(this, this.claimAll);
    this.show();
  }

  private get rows(): ScoreReward[] {
    return Game.RefMgr.RefBattleCrossServerScoreReward.getTlRef().map(({ data }) => data);
  }

  protected async updateView(): Promise<void> {
    const told = await Game.AppNetwork.send('CmdBattleCrossServerRewardInfoReqMsg', {}, this);
    if (!told || this.isDestroyed()) return;
    // Read after the wait, so that the phase is the one in which the answer arrives. The answer's
    // `win` counts only once the war is over; until then isWin stays undefined and isReached()
    // refuses all rows.
    const isOver = Game.ModelMgr.ModelCrossService.isStateReward();
    this.claimed = told.tlRewardId;
    this.score = told.score;
    this.isWin = isOver ? told.win : undefined;
    this.com.tm('文本_当前积分').text = told.score;
    this.com.tm('文本_剩余时间').text = isOver ? 0 : daysLeft();
    this.show();
  }

  private show(): void {
    const { claimed, com, rows } = this;
    com.tm('文本_奖励进度').fill({ num: claimed.length, max: rows.length });
    com.tm('按钮_领奖').tmc('可领奖').isOn = rows.some((row) => this.isOpen(row));
    com.tm('list').initVirtualList(this, this.renderReward)(rows);
  }

  private isReached = ({ score }: ScoreReward): boolean => this.isWin !== undefined && this.score >= score;
  private isOpen = (row: ScoreReward): boolean => this.isReached(row) && !this.claimed.includes(row.score);

  private renderReward(
    _index: number,
    item: ViewAt<'ui://activityCrossService/组件_活动_跨服战_积分兑奖_行'>,
    row: ScoreReward,
  ): void {
    item.tm('title').text = FW.G_W('{0}挑战积分', row.score);
    showRewards(item, 'list1', row.winReward);
    showRewards(item, 'list2', row.loseReward);
    const own = this.isOpen(row) ? '可领取' : this.isReached(row) ? '已领取' : '不可领取';
    // Only the column of the player's own side can leave '不可领取'. A winner with 350 points sees
    // '可领取' at 100 in the first column and '不可领取' in the second.
    item.tmc('奖励1状态').selectedPage = this.isWin ? own : '不可领取';
    item.tmc('奖励2状态').selectedPage = this.isWin ? '不可领取' : own;
    for (const name of ['按钮_奖励1', '按钮_奖励2'] as const) item.tm(name).setClick(this, this.claim, [row.score]);
  }

  private claimAll(): void {
    if (this.isWin === undefined) Game.showTip(FW.G_W('当前不是领奖阶段'));
    else if (this.rows.some((row) => this.isOpen(row))) void this.claim();
    else Game.showTip(FW.G_W('积分不足'));
  }

  /** Of one score, or of all. */
  private async claim(rewardId?: number): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdBattleCrossServerRewardReqMsg', { rewardId }, this);
    if (!answer) return;
    const { tlCmdGoods } = answer.cmdGoodsList;
    // Comes before the check for a closed page, as the goods have been received either way; the
    // lines below it need a living view.
    if (tlCmdGoods.length) void Game.CtrlMgr.CtrlTip.showPanelShowReward(tlCmdGoods);
    if (this.isDestroyed()) return;
    this.claimed = answer.tlRewardId;
    this.show();
  }
}

/** Until rewards can be claimed, by the days of the week. */
function daysLeft(): number {
  const { ModelCrossService: war } = Game.ModelMgr;
  const start = war.getActivityStateStartTime(CmdBattleCrossServerState.CmdBattleCrossServerState_reward, war.startTime);
  // The added week keeps the difference from going below zero: a start on weekday 1, seen from
  // weekday 6, gives (1 - 6 + 7) % 7 = 2. With one second taken off, the very moment of midnight
  // still counts to the day before. The result lies between 0 and 6.
  return (weekday(start) - weekday(serverNow() - 1) + DAYS) % DAYS;
}
