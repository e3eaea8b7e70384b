/*
 * Runs a page of daily gifts in weeks of seven, with chests for reaching a number of days.
 * updateView asks the server, and show turns the answer into seven days for the subclass to draw
 * and into the list of chests. Claims of both kinds end in gain, which shows the goods and asks
 * the server again instead of changing states by itself. Subclasses supply the requests, the
 * reward columns and the drawing of a day.
 */
import { FW } from '../../framework/FW';
import type { RefJson } from '../../framework/ref/RefJson';
import type { RefListCache } from '../../framework/ref/RefListCache';
import { CmdPresentStatusEnum } from '../../netProto/CmdInterface';
import type { CmdGoodsList, CmdPresentSignInfoRspMsg } from '../../netProto/messages';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { Game } from '../../script/Game';
import type { Present, PresentTotal } from '../../script/ref/rows/activities';
import type { GoodsList } from '../../script/ref/rows/goods';
import type { ViewAt } from '../../uikit';

/**
 * All subclasses are handled through the view of the login page. The cast hides differences from
 * the compiler, so each child used here must exist under the same name in the other page too.
 */
type Page = ViewAt<'ui://activitySignGift/组件_活动_登录礼物'>;

export const WEEK = [1, 2, 3, 4, 5, 6, 7] as const;

const { PresentStatus_complete: WAITS, PresentStatus_reward: TAKEN } = CmdPresentStatusEnum;

/** Pages of what a day brings. */
export type DayState = '未开启' | '可领取' | '已领取';

/** Of this week. */
export interface Day {
  readonly place: (typeof WEEK)[number];
  readonly day: number;
  readonly goods: GoodsList;
  readonly state: DayState;
}

/**
 * Any status other than these two counts as not open.
 */
const stateOf = (status: number): DayState => (status === WAITS ? '可领取' : status === TAKEN ? '已领取' : '未开启');

/** The rows of a period, or of the last one before a gap. */
function rowsOf<Row extends object>(table: RefListCache<RefJson<Row>>, period: number): readonly Row[] {
  // A known period is used as it is. Otherwise periods are tried from 1 upwards until one is
  // missing: with 1, 2, 3 and 5 in the table, period 7 gives the rows of 3. If 1 is missing, last
  // stays 0, and without rows for 0 the result is empty.
  let last = period;
  if (!table.get(period, false)) for (last = 0; table.get(last + 1, false);) last++;
  return table.get(last, false)?.map(({ data }) => data) ?? [];
}

/** Base of pages with a gift for each day that counts, and chests for many of them. Which days count, the server knows. */
export abstract class TabPresents extends TabActivityBase {
  static override readonly __cname: string = 'TabPresents';

  protected abstract ask(): Promise<CmdPresentSignInfoRspMsg | undefined>;
  protected abstract takeToday(): Promise<{ readonly cmdGoodsList: CmdGoodsList } | undefined>;
  protected abstract takeChest(refId: number): Promise<{ readonly cmdGoodsList: CmdGoodsList } | undefined>;
  /**
   * Subclasses set this and chestGoodsOf as fields, so neither can be called while the base
   * constructor is still running.
   */
  protected abstract goodsOf(row: Present): GoodsList;
  protected abstract chestGoodsOf(row: PresentTotal): GoodsList;
  protected abstract showDay(day: Day): void;

  override init(button: HubButton): void {
    super.init(button);
    (this.com as Page).tm('按钮_领取').setClick(this, this.claimToday);
  }

  override async updateView(): Promise<void> {
    const told = await this.ask();
    // Without an answer the page keeps what it shows, and it may have been closed during the wait.
    if (told && !this.isDestroyed()) this.show(told);
  }

  private show({ cmdPresentStatusEnum: today, curDay, period, tlTotalReward }: CmdPresentSignInfoRspMsg): void {
    const com = this.com as Page;
    com.tmc('今日').selectedPage = stateOf(today);
    com.tm('按钮_领取').text = FW.G_W('领取第{0}天', curDay);
    const rows = new Map(rowsOf(Game.RefMgr.RefPresent, period).map((row) => [row.day, row]));
    // Place of today in its week, from 1 to 7. Subtracting 1 first makes curDay 14 give 7 and not
    // 0, while 13 gives 6.
    const now = ((curDay - 1) % WEEK.length) + 1;
    for (const place of WEEK) {
      // For curDay 13 the place is 6, so place 1 is day 8 and place 7 is day 14.
      const day = curDay - now + place;
      const row = rows.get(day);
      // Only today's place depends on the status told. Those before it count as taken and those
      // after it as not open.
      const state = place === now ? stateOf(today) : place < now ? '已领取' : '未开启';
      this.showDay({ place, day, goods: row ? this.goodsOf(row) : [], state });
    }
    // Today counts for the chests only once its gift is taken: on day 7 the count is 6 before the
    // claim and 7 after it.
    this.showChests(rowsOf(Game.RefMgr.RefPresentTotal, period), today === TAKEN ? curDay : curDay - 1, tlTotalReward);
  }

  private showChests(rows: readonly PresentTotal[], count: number, taken: readonly number[]): void {
    const com = this.com as Page;
    const chests = com.tm('组件_里程碑');
    com.tm('文本_累计领取').fill({ day: count });
    // The bar ends at the day of the last row, so the rows must be in order of days. Without rows
    // the end is 1, which keeps it above 0.
    chests.tm('进度条').max = rows.at(-1)?.day ?? 1;
    chests.tm('进度条').value = count;
    chests.tm('list').initVirtualList(this, (_index, chest, row: PresentTotal) => {
      const [first] = this.chestGoodsOf(row);
      const isTaken = taken.includes(row.id);
      chest.tm('文本_领取').fill({ day: row.day });
      if (first) chest.tm('组件_通用_物品').updateByRefId(first.refId, first.number);
      // A chest is ready on its very day: with a count of 7, the one for day 7 can be taken and
      // one for day 8 cannot.
      chest.tmc('状态').selectedPage = row.day > count ? '未完成' : isTaken ? '已领取' : '可领取';
      chest.tm('按钮_透明').setClick(this, this.onChest, [row.id, isTaken]);
    })(rows);
  }

  private async onChest(id: number, isTaken: boolean): Promise<void> {
    // Only a chest already taken is stopped here. One that is not reached yet is still asked for,
    // and the server's answer decides.
    if (isTaken) Game.showTip(FW.G_W('已经领取'));
    else await this.gain(await this.takeChest(id));
  }

  protected async claimToday(): Promise<void> {
    await this.gain(await this.takeToday());
  }

  private async gain(answer: { readonly cmdGoodsList: CmdGoodsList } | undefined): Promise<void> {
    if (!answer) return;
    // Not awaited, so the page is brought up to date while the reward window is opening.
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    await this.updateView();
  }
}
