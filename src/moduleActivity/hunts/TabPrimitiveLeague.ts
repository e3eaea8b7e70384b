import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { CmdTaskStatusEnum } from '../../netProto/CmdInterface';
import type { CmdRankPrimitiveMonsterLeague } from '../../netProto/messages';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { Game } from '../../script/Game';
import type { ActivityInfo } from '../../script/model/activity/list';
import { countdown } from '../../script/utils/countdown';
import type { ShowRows, ViewAt } from '../../uikit';
import { HuntTasks } from './HuntTasks';
import type { HuntRow, HuntTask } from './HuntTasks';
import { showChestStep } from '../../script/controller/ActivityCommon/chestSteps';
import { TabFight24K } from './TabFight24K';

const { TaskStatus_complete: REACHED, TaskStatus_reward: REWARDED, TaskStatus_uncomplete: OPEN } = CmdTaskStatusEnum;

export interface LeaguePrize {
  readonly rank: readonly number[];
  readonly icon: string;
  readonly rewards: HuntRow['rewards'];
}

const BEHEMOTH = 'primitive_monster';

/** For some days leagues compete for who beats most behemoths. */
export class TabPrimitiveLeague extends TabFight24K {
  static override readonly __cname: string = 'TabPrimitiveLeague';

  private readonly told: ActivityInfo = {};
  private league!: HuntTasks;
  private personal!: HuntTasks;
  private showSteps!: ShowRows<HuntTask>;

  private get page(): ViewAt<'ui://activityJushou/组件_活动_巨兽激战'> {
    return this.com;
  }

  override getPoolUrl(): string {
    return 'ui://activityJushou/组件_活动_巨兽激战';
  }

  override init(button: HubButton): void {
    super.init(button);
    const { page } = this;
    this.league = new HuntTasks(this.activityId);
    this.personal = new HuntTasks(this.activityId);
    this.showSteps = page.tm('list').initVirtualList(this, this.renderStep);
    page.tm('list').setOn('scroll', this, this.showArrows);
    page.tm('按钮_排行榜').setClick(this, this.showRanks);
    page.tm('按钮_个人奖励').setClick(this, this.showTasks);
    page.tm('组件_通用_建筑_世界').updateByRefId(Game.RefMgr.RefWorldTypeKey.getData(BEHEMOTH)!.id);
    page.tmc('显示联盟活动信息').isOn = false;
    countdown(page.tm('list'), {
      until: () => this.getActivityCmd()?.cmdActivityTime.endTime,
      tick: (seconds) => (page.tm('文本_倒计时2').text = TimeUtil.timeSec2HMSStr2(seconds)),
      end: () => this.leave(),
    });
  }

  override async updateView(): Promise<void> {
    const { activityId, told } = this;
    if (!told.refActivityData) await Game.ModelMgr.ModelActivity.getActivityInfo(activityId, told);
    if (this.isDestroyed() || !told.refActivityData) return;
    this.league.rows = told.refActivityData.getData<HuntRow>('primitiveLeagueTask') ?? [];
    this.personal.rows = told.refActivityData.getData<HuntRow>('primitiveTask') ?? [];
    const answer = await Game.AppNetwork.send('CmdActivityPrimitiveMonsterTaskInfoReqMsg', { activityId }, this);
    if (this.isDestroyed()) return;
    for (const tasks of [this.league, this.personal]) tasks.note(answer?.tlCmdActivityTask ?? []);
    if (answer) this.showLeague(answer.ownCmdRankPrimitiveMonsterLeague);
    this.page.tmc('个人奖励红点').isOn = this.personal.all.some(({ status }) => status === REACHED);
    this.showChests();
    this.scrollToNext();
  }

  override release(): void {
    this.told.refActivityData?.destroy();
    super.release();
  }

  private showLeague(own: CmdRankPrimitiveMonsterLeague | null | undefined): void {
    this.page.tmc('显示联盟活动信息').isOn = !!own;
    this.page.tm('文本_联盟排名').fill({ count: own?.ranking ?? 0 });
    this.page.tm('文本_打怪积分').fill({ count: own?.score ?? 0 });
  }

  // ---- Chests for what the league has beaten ----

  private showChests(): void {
    this.showSteps(this.league.all);
    this.showArrows();
  }

  /** What can be claimed comes first, or else what is reached next. */
  private scrollToNext(): void {
    const { all } = this.league;
    const waiting = all.findIndex(({ status }) => status === REACHED);
    const next = waiting < 0 ? all.findIndex(({ status }) => status === OPEN) : waiting;
    if (next > 0) this.page.tm('list').scrollToView(next);
    this.showArrows();
  }

  private showArrows(): void {
    const { page } = this;
    const pane = page.tm('list').scrollPane!;
    page.tmc('左箭头').isOn = !pane.atLeft;
    page.tmc('右箭头').isOn = !pane.atRight;
  }

  private renderStep(index: number, view: ViewAt<'ui://async/组件_宝箱_阶段'>, task: HuntTask): void {
    const from = this.league.all[index - 1]?.target ?? 0;
    const { count, row, status, target: to } = task;
    showChestStep(view, { from, to, count, status, picture: status === REWARDED ? row.boxOpenImg : row.icon });
    view.tm('组件_宝箱').setClick(this, this.tapChest, [task]);
  }

  private async tapChest({ row, status, target }: HuntTask): Promise<void> {
    const { CtrlTip } = Game.CtrlMgr;
    if (status === REWARDED) return Game.showTip(FW.G_W('您已领取过奖励'));
    if (status === OPEN) {
      const words = FW.G_W('活动期间，所在联盟累计击败{0}只巨兽后，可以领取', target);
      return void CtrlTip.showPanelShowRewardMiddleTips(row.rewards, words);
    }
    if ((await this.league.claim(row, this)) && !this.isDestroyed()) this.showChests();
  }

  // ---- What the page leads to ----

  private async showRanks(): Promise<void> {
    if (!this.told.refActivityData && !(await this.untilLoaded())) return;
    const prizes = this.told.refActivityData?.getData<LeaguePrize>('primitiveLeagueRank');
    if (prizes) await (await Game.CtrlMgr.getCtrlActivity())?.showPanelPrimitiveRank({ activityId: this.activityId, prizes });
  }

  private async showTasks(): Promise<void> {
    if (!this.told.refActivityData && !(await this.untilLoaded())) return;
    await (await Game.CtrlMgr.getCtrlActivity())?.showPanelPrimitivePersonReward(this.personal);
  }
}
