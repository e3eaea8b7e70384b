/*
 * Previews the rewards of all balls, grouped by colour, and how often each can still be had. init
 * makes a tab for each colour from the table and then asks the server for the counts. Until they
 * arrive rows are drawn as if nothing had been taken, and load draws them again afterwards. The
 * tabs have no pages of their own: swithTab puts the balls of the chosen colour into the one list
 * they share.
 */
import { FW } from '../../framework/FW';
import type { CmdActivityStarPrayRewardTimes } from '../../netProto/messages';
import { PanelTab } from '../../script/controller/common/PanelTab';
import { Game } from '../../script/Game';
import type { ShowRows, ViewAt } from '../../uikit';
import { limitOf, nameOf, pageOf } from './balls';
import type { BallRow } from './balls';

type View = ViewAt<'ui://activityStarPray/组件_星辰祈福_预览'>;
type Row = ViewAt<'ui://activityStarPray/组件_星辰祈福_预览行'>;

export interface StarPrayPreview {
  readonly activityId: number;
  readonly tlRefData: readonly BallRow[];
}

/** What balls are worth, with a tab for each colour. */
export class PanelStarPrayShow extends PanelTab {
  static override readonly __cname: string = 'PanelStarPrayShow';

  override _title = FW.G_W('奖励预览');
  override _isTabCreateClass = false;
  override _tlBtnList: { className: string; btnPage: string; rows: readonly BallRow[] }[] = [];

  override _tabListDefaultItem = 'ui://activityStarPray/组件_星辰祈福_页签' as const;

  private taken: readonly CmdActivityStarPrayRewardTimes[] = [];
  private showRows!: ShowRows<BallRow>;

  override getPoolUrl() {
    return 'ui://activityStarPray/组件_星辰祈福_预览' as const;
  }

  override init({ activityId, tlRefData }: StarPrayPreview): void {
    const com = this.com as View;
    // A Set keeps the order in which colours first occur, so the tabs follow the table. Within a
    // colour the order is turned round: stars 1, 2, 3 in the table appear as 3, 2, 1.
    this._tlBtnList = [...new Set(tlRefData.map(({ color }) => color))].map((color) => ({
      className: `color${color}`,
      btnPage: nameOf(color),
      rows: tlRefData.filter((ball) => ball.color === color).toReversed(),
    }));
    // swithTab needs showRows and the tab data, so both are set before initView builds the tabs.
    this.showRows = com.tm('list').initVirtualList(this, this.renderBall);
    this.initView(com.tm('组件_通用_弹窗'));
    for (const [i, { rows }] of this._tlBtnList.entries()) {
      // The tabs exist only after initView. Each has at least one ball, as the colours were taken
      // from the balls themselves, and the first one gives the tab its colour.
      const tab = this.getComTab(i) as ViewAt<'ui://activityStarPray/组件_星辰祈福_页签'> | undefined;
      tab?.tm('组件_球').tmc('颜色').select(pageOf(rows[0]?.color));
    }
    void this.load(activityId);
  }

  private async load(activityId: number): Promise<void> {
    // isAll is true because the rows cover balls of every colour; the window for claiming passes
    // false.
    const answer = await Game.AppNetwork.send('CmdActivityStarPrayRewardInfoReqMsg', { activityId, isAll: true }, this);
    if (this.isDestroyed()) return;
    if (!answer) return void this.closePanel();
    this.taken = answer.tlCmdRewardTimes;
    // renderBall reads the counts only while it draws, so the rows have to be drawn again.
    (this.com as View).tm('list').refreshVirtualList();
  }

  override swithTab(className: string): void {
    this.showRows(this.getTabData(className)!.rows);
    // Otherwise the new colour could open at the place to which the last one was scrolled.
    (this.com as View).tm('list').scrollToView(0);
  }

  private renderBall(_index: number, row: Row, ball: BallRow): void {
    row.tm('组件_球').tmc('颜色').selectedPage = pageOf(ball.color);
    row.tm('列表_星').numItems = ball.star;
    // The second cell is filled only for a ball with second rewards, so the page has to follow the
    // same condition.
    row.tmc('状态').selectedPage = ball.secondReward ? '2' : '1';
    this.showReward(row, ball, true);
    if (ball.secondReward) this.showReward(row, ball, false);
  }

  private showReward(row: Row, ball: BallRow, isFirst: boolean): void {
    // Only the first of the goods is shown for each kind of reward, even if the player could
    // choose among several.
    const [goods] = (isFirst ? ball.firstReward : ball.secondReward) ?? [];
    const { left, most } = limitOf(ball, isFirst, this.taken);
    const cell = row.tm(isFirst ? '组件_物品1' : '组件_物品2');
    if (goods) cell.tm('组件_通用_物品').updateByRefId(goods.refId, goods.number);
    // A most of 0 stands for a reward without a limit.
    cell.tm('组件_名字').text = most > 0 ? FW.G_W('剩余次数{0}/{1}', left, most) : FW.G_W('无限制');
  }
}
