/*
 * Shows seven day headings and a bar for each coming event. Loading asks the server for the
 * treasure battle, then computes the days, fills the headings and hands the events to the list,
 * which draws them row by row. This happens on entering, on renewal and when the player's day
 * ends. The marked event is shared state: tapping a bar sets it, closing the details clears it,
 * and drawing compares it by identity.
 */
import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import { countdown } from '../../script/utils/countdown';
import { renews } from '../../script/utils/renews';
import { serverNow } from '../../script/utils/serverCalendar';
import type { ViewAt } from '../../uikit';
import { comingEvents } from './events';
import type { CalendarEvent } from './events';
import { daysFrom } from './placing';

const COLUMNS = [0, 1, 2, 3, 4, 5, 6] as const;

type Row = ViewAt<'ui://activityCalendar/组件_日历_活动项目'>;
type Page = '0' | '1' | '2' | '3' | '4' | '5' | '6';

/** What goes on in the player's next seven days, and the way to what goes on today. */
export class TabActivityCalendar extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabActivityCalendar';

  /** Of the next battle for the dragon's treasure, once the server has told. */
  private treasureStart = 0;
  private selected: CalendarEvent | undefined;

  getPoolUrl() {
    return 'ui://activityCalendar/组件_活动_活动日历' as const;
  }

  init(): void {
    // A tab that isn't entered needs no renewal, since entering loads anyway.
    renews(this, () => this.isEnter && this.load());
  }

  override enter(): void {
    this.selected = undefined;
    void this.load();
  }

  /** What tells more about a bar has closed. */
  override becomeTop(opened: boolean): void {
    if (!opened) this.select(undefined);
  }

  /** All but the dragon's treasure is known anyway. */
  private async load(): Promise<void> {
    const told = await Game.AppNetwork.sendQuiet('CmdActivityCalendarInfoReqMsg', {}, this);
    // The tab may have been closed while the answer was on its way, and its views must not be
    // touched then.
    if (this.isDestroyed()) return;
    // Without an answer the last known start stays, which is 0 at first, and the calendar is drawn
    // all the same.
    this.treasureStart = told?.treasureStartTime ?? this.treasureStart;
    this.show();
  }

  private show(): void {
    // Starts of days in seconds, the player's today first. The second one is when today ends;
    // loading again then moves each heading on by a day.
    const days = daysFrom(serverNow());
    // The player's own day ends at another hour than the server's
    countdown(this, { until: () => days[1], end: () => this.isEnter && this.load() });
    for (const i of COLUMNS) {
      const view = this.com.tm(`组件_日期${i}`);
      const date = new Date(days[i]! * 1000);
      // Date counts Sunday as 0, while the week here runs to 7.
      view.tm('文本_星期').text = i ? TimeUtil.getWeekDayString(date.getDay() || 7) : FW.G_W('今天');
      view.tm('文本_日期').text = TimeUtil.time2String4(date.getTime(), false, true);
    }
    // The start is part of the key, so an event that comes again later counts as another row.
    this.com
      .tm('list')
      .initVirtualList(this, this.renderEvent)
      .keyedBy(({ key, span }) => `${key} ${span.start}`)(comingEvents(this.treasureStart, days));
  }

  private renderEvent(_index: number, row: Row, event: CalendarEvent): void {
    const { column, days, key } = event;
    const about = Game.RefMgr.RefActivityCalendar.getData(key);
    const bar = row.tm('按钮_活动');
    // Rows of a virtual list are used again for other events, so this is set both ways.
    bar.visible = !!about;
    if (!about) return;
    row.tmc('开始').selectedPage = String(column) as Page;
    row.tmc('持续天数').selectedPage = String(days) as Exclude<Page, '0'>;
    // Columns left free after the bar: one that begins in column 2 and lasts 3 days leaves 7 - 2 -
    // 3 = 2.
    row.tmc('剩余').selectedPage = String(COLUMNS.length - column - days) as Page;
    // The table counts colours from 1, the controller from 0.
    bar.tmc('颜色').selectedIndex = about.color - 1;
    bar.tmc('选中').isOn = this.selected === event;
    bar.tm('icon').url = RefGame.urlOf(about.icon);
    bar.text = about.name;
    bar.setClick(this, this.showDetail, [event, row]);
  }

  private async showDetail(event: CalendarEvent, row: Row): Promise<void> {
    this.select(event);
    await Game.CtrlMgr.CtrlActivity!.showPanelCalendarEvent(event, row.tm('按钮_活动'));
  }

  private select(event: CalendarEvent | undefined): void {
    this.selected = event;
    this.com.tm('list').refreshVirtualList();
  }
}
