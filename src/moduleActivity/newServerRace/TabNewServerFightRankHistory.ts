import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdCommonRankItem } from '../../netProto/messages';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { Game } from '../../script/Game';
import { renews } from '../../script/utils/renews';
import { DAY, midnight } from '../../script/utils/serverCalendar';
import type { ViewAt } from '../../uikit';
import { periodLength, periodNow, placesOf, RANK_TYPES, showRank, startDate } from './ranks';
import type { Kind } from './ranks';

/** Rows that are there at first. More come once the player has seen half of them. */
const FULL = 20;

/** When a ranking has ended, somebody in it, or that nobody was. */
type Line = { readonly ended: number } | { readonly rank: CmdCommonRankItem; readonly period: number } | 'nobody';

/** Who has won before: one ranking below the other, the latest first. */
export class TabNewServerFightRankHistory extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabNewServerFightRankHistory';

  private kind: Kind = 'day';
  private lines: readonly Line[] = [];
  /** When the next ranking to be asked for has ended, in seconds. */
  private next = 0;
  private drawn = 0;
  /** A ranking that the server refuses isn't asked for again until the player comes back. */
  private isRefused = false;
  /** What is under way; another choice takes its place. */
  private asked: object | undefined;

  getPoolUrl() {
    return 'ui://newServerFight/组件_新区备战_排行榜分页_历史' as const;
  }

  init(): void {
    const { com } = this;
    com.tm('按钮_历史竞赛').setClick(null, () => this.choose('day'));
    com.tm('按钮_历史总排行').setClick(null, () => this.choose('period'));
    renews(this, () => this.isEnter && this.updateView());
  }

  override enter(): void {
    this.updateView();
  }

  private choose(kind: Kind): void {
    if (kind === this.kind) return;
    this.kind = kind;
    this.updateView();
  }

  private get length(): number {
    return this.kind === 'day' ? DAY : periodLength();
  }

  private updateView(): void {
    const { com, kind } = this;
    com.tm('按钮_历史竞赛').tmc('选中').isOn = kind === 'day';
    com.tm('按钮_历史总排行').tmc('选中').isOn = kind === 'period';
    this.next = kind === 'day' ? midnight() : startDate() + periodNow() * periodLength();
    Object.assign(this, { asked: undefined, isRefused: false, drawn: 0, lines: [] });
    this.show();
    void this.load();
  }

  private show(): void {
    this.com.tmc('空').isOn = !this.lines.length && this.isOver;
    this.com.tm('list').initVirtualList(this, this.renderItem, this.onClickItem)(this.lines);
  }

  /** None has ended before the first day, or period. */
  private get isOver(): boolean {
    return this.next < startDate() + this.length;
  }

  private get needsMore(): boolean {
    return !this.isOver && !this.isRefused && (this.lines.length < FULL || this.drawn >= this.lines.length / 2);
  }

  private async load(): Promise<void> {
    if (this.asked) return;
    const asked = (this.asked = {});
    while (this.needsMore) {
      await this.loadNext(asked);
      if (this.isDestroyed() || asked !== this.asked) return;
    }
    this.asked = undefined;
  }

  private async loadNext(asked: object): Promise<void> {
    const { kind, next: dayTime } = this;
    this.next -= this.length;
    const answer = await Game.AppNetwork.send('CmdTaskPrepareRankReqMsg', { cmdRankType: RANK_TYPES[kind], dayTime }, this);
    if (this.isDestroyed() || asked !== this.asked) return;
    this.isRefused = !answer;
    if (!answer) return;
    const period = Math.ceil((dayTime - startDate()) / periodLength()) - 1;
    const rows = answer.tlCmdCommonRankItem.map((rank) => ({ rank, period }));
    this.lines = [...this.lines, { ended: dayTime }, ...(rows.length ? rows : ['nobody' as const])];
    this.show();
  }

  private renderItem(index: number, row: ViewAt<'ui://newServerFight/组件_新区备战_历史_行'>, line: Line): void {
    row.tmc('类型').selectedPage = this.kind === 'day' ? '竞赛' : '总榜';
    row.tmc('时间').selectedPage = line === 'nobody' ? '无人上榜' : 'ended' in line ? '是' : '否';
    if (line !== 'nobody') {
      if ('ended' in line) row.tm('文本_时间').text = TimeUtil.time2String2(line.ended * 1000);
      else showRank(row, placesOf(this.kind, line.period), this.kind, line.rank);
    }
    this.drawn = Math.max(this.drawn, index + 1);
    void this.load();
  }

  private onClickItem(_row: object, _index: number, line: Line): void {
    if (line !== 'nobody' && 'rank' in line) void Game.CtrlMgr.CtrlPlayerInfo.showPanel(line.rank.cmdBasePlayer.id);
  }
}
