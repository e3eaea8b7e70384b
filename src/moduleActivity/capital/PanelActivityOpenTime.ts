import { TimeUtil } from '../../framework/utils/TimeUtil';
import { FW } from '../../framework/FW';
import type { CmdWicketSelectRspMsg } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { VotedKind } from '../../script/model/ModelActivity';
import { countdown } from '../../script/utils/countdown';
import { renews } from '../../script/utils/renews';
import { serverNow } from '../../script/utils/serverCalendar';
import type { ShowRows, ViewAt } from '../../uikit';
import { isBarredNow, startTimes, titleOf } from './startTimes';
import type { StartTime } from './startTimes';

/** What players choose the time of, and what its page knows of that. */
export interface OpenTimeParam {
  readonly key: VotedKind;
  readonly isVoteIng?: boolean;
  /** The next vote hasn't begun yet. */
  readonly isWaitVote?: boolean;
}

// Values of `status`
const KING = [3, 4];
const OVER = [2, 4];

type Row = ViewAt<'ui://activityOpen/组件_活动开战时间_项'>;

/** Players vote for the time of a battle, or the king chooses it. */
export class PanelActivityOpenTime extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelActivityOpenTime';

  private param!: OpenTimeParam;
  private told!: CmdWicketSelectRspMsg;
  private endTime = 0;
  private times: readonly StartTime[] = [];
  /** That of the player's own vote, or the one that was chosen; 0 for none. */
  private marked = 0;
  private readonly isLeader = Game.ModelMgr.ModelCapital.isOfficerIsCapital();
  private showTimes!: ShowRows<StartTime>;

  getPoolUrl() {
    return 'ui://activityOpen/组件_活动开战时间' as const;
  }

  init(param: OpenTimeParam): void {
    const { com } = this;
    this.param = param;
    const name = this.wicket?.desc ?? '';
    com.tm('title').fill({ name });
    com.tm('desc').fill({ name, time: '' });
    com.tm('文本_时间').fill({ time: '' });
    this.showTimes = com
      .tm('list')
      .initVirtualList(this, this.renderTime)
      .keyedBy(({ id }) => id);
    void this.request();
    renews(this, this.request);
  }

  private get wicket() {
    return Game.RefMgr.RefWicket.getData(this.param.key);
  }

  private async request(): Promise<void> {
    const told = await Game.AppNetwork.send('CmdWicketInfoReqMsg', { type: this.wicket?.id ?? 0 }, this);
    if (this.isDestroyed()) return;
    if (!told) return void this.closePanel();
    const { com, param, wicket } = this;
    this.endTime = told.endTime;
    if (!this.times.length && wicket) this.times = startTimes(wicket, told.openTime);
    const usual = Game.ModelMgr.ModelActivityOpenTime.getOpenTime(param.key);
    com.tm('desc').fill({ name: wicket?.desc ?? '', time: titleOf(usual, told.openTime) });
    this.take(told, true);
  }

  // ---- State ----

  private get isOfKing(): boolean {
    return KING.includes(this.told.status);
  }

  /** The server says so, not only the clock. */
  private get isDecided(): boolean {
    return this.param.isVoteIng === false || OVER.includes(this.told.status);
  }

  private get isOver(): boolean {
    return this.isDecided || this.endTime <= serverNow();
  }

  /** Answers to votes leave the order as it is, and need no times. */
  private take(told: CmdWicketSelectRspMsg, mayMove = false): void {
    const { com } = this;
    this.told = told;
    com.tmc('国王').selectedPage = this.isOfKing ? 'yes' : 'no';
    this.mark(mayMove);
    if (this.isOver) com.tm('文本_时间').fill({ time: FW.G_W('已结束') });
    else
      countdown(this, {
        until: () => (this.isDecided ? undefined : this.endTime),
        tick: this.tick,
        end: this.update,
        ask: this.request,
      });
  }

  private tick(seconds: number): void {
    this.com.tm('文本_时间').fill({ time: seconds ? TimeUtil.timeSec2HMSStr(seconds) : FW.G_W('已结束') });
  }

  private update(): void {
    this.mark(true);
  }

  private mark(mayMove: boolean): void {
    const { cmdWicketType: own } = this.told;
    if (this.isOver) this.marked = this.chosen()?.id ?? 0;
    else this.marked = (!this.isOfKing && own && this.timeOf({ weekly: own.week, hour: own.hour })?.id) || 0;
    const first = this.isOver && mayMove ? this.times.find(({ id }) => id === this.marked) : undefined;
    if (first) this.times = [first, ...this.times.filter((each) => each !== first)];
    this.showTimes(this.times);
  }

  private chosen(): StartTime | undefined {
    const { isWaitVote, key } = this.param;
    const result = this.told.tlCmdWicketResult.find(({ select }) => select);
    if (result) return this.timeOf({ weekly: result.week, hour: result.hour });
    return this.timeOf(Game.ModelMgr.ModelActivityOpenTime.getOpenTime(key, !isWaitVote));
  }

  private timeOf({ hour, weekly }: Pick<StartTime, 'weekly' | 'hour'>): StartTime | undefined {
    return this.times.find((each) => each.weekly === weekly && each.hour === hour);
  }

  // ---- Times ----

  private renderTime(_index: number, row: Row, time: StartTime): void {
    const { isOfKing, isOver, marked } = this;
    row.tmc('类型').selectedPage = isOfKing ? '国王' : '玩家';
    row.tmc('结束').selectedPage = isOver ? 'yes' : 'no';
    row.tmc('icon').selectedPage = time.isDay ? '1' : '2';
    row.tmc('结果').selectedPage = this.isDecided ? '选' : '默认';
    row.tmc('不可选').selectedPage = isBarredNow(time) ? 'crossServer' : '无';
    row.tmc('选择').selectedPage = this.isLeader ? 'yes' : 'no';
    row.tmc('投票').selectedPage = !marked && Game.ModelMgr.ModelActivity.checkOpenTimeMyCan() ? 'yes' : 'no';
    row.tm('文本_时间').text = time.title;
    row.tm('组件_进度').value = this.shareOf(time);
    row.tm('按钮_选择').setClick(this, this.choose, [time]);
    row.tm('按钮_投票').setClick(this, this.vote, [time]);
    Game.CtrlMgr.CtrlCommon.loadRankItemBg(row, time.id === marked);
  }

  /** Whole percents of all votes. */
  private shareOf(time: StartTime): number {
    const results = this.told.tlCmdWicketResult;
    const all = results.reduce((sum, { number }) => sum + number, 0);
    const own = results.find(({ hour, week }) => week === time.weekly && hour === time.hour)?.number ?? 0;
    return all ? Math.floor((own / all) * 100) : 0;
  }

  private asked({ hour, weekly: week }: StartTime) {
    return { cmdWicketType: { type: this.wicket!.id, week, hour } };
  }

  private async vote(time: StartTime): Promise<void> {
    const told = await Game.AppNetwork.send('CmdWicketVoteReqMsg', this.asked(time), this);
    if (told && !this.isDestroyed()) this.take(told);
  }

  private async choose(time: StartTime): Promise<void> {
    const told = await Game.AppNetwork.send('CmdWicketSelectReqMsg', this.asked(time), this);
    if (!told || this.isDestroyed()) return;
    // No row is marked before the king's time is over
    Game.showTip(FW.G_W('已选择{0}', time.title));
    this.take(told);
  }
}
