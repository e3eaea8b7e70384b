/*
 * Shows a card with the details of one calendar event next to the bar that was tapped, with a
 * button that leads to the event. The target passed to init carries both the event and the bounds
 * of the bar. The card is filled from the calendar table first, and then the base class gets the
 * target. The button closes the card and the activity panel before it follows the way found by
 * wayTo.
 */
import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { PanelFloatWindow } from '../../script/controller/common/floating/PanelFloatWindow';
import { placeOver } from '../../script/controller/common/floating/placing';
import type { Screen, Target } from '../../script/controller/common/floating/placing';
import { showRewards } from '../../script/controller/common/rows/goods';
import { localTimes } from '../../script/controller/tip/help/localTimes';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import type { CalendarEvent } from './events';
import { wayTo } from './ways';

const clock = (seconds: number): string => TimeUtil.time2String2(seconds * 1000, true);

/** Height of title and tabs, which stay free. */
const HEAD = 230;

/** Tells more about a bar of the calendar, and leads to what goes on today. */
export class PanelCalendarEvent extends PanelFloatWindow {
  static override readonly __cname: string = 'PanelCalendarEvent';

  protected override get screen(): Screen {
    const screen = super.screen;
    return { ...screen, top: screen.top + HEAD };
  }

  /** The bar stays in sight. */
  override updateFloatWindow(): void {
    const { maxY, minY } = this.target;
    // With minY and maxY equal, the target shrinks to one edge of the bar: for a bar from 400 to
    // 460, the first try is at 400 and the other at 460.
    const placeAt = (y: number) => placeOver({ ...this.target, minY: y, maxY: y }, this.area, this.screen, this.pointer.height);
    const above = placeAt(minY);
    // A turned pointer is taken as the sign that there was no room above; the lower edge then
    // serves instead.
    this.place(above.pointer.rotation ? placeAt(maxY) : above);
  }

  getPoolUrl() {
    return 'ui://activityCalendar/组件_日历_详情' as const;
  }

  override init(target: Target & { readonly event: CalendarEvent }): void {
    const { body: card } = this;
    const { column, key, span } = target.event;
    // The row exists: the calendar hides the bar of an event without one, so nobody can tap it.
    const { desc, desc2, icon, name, reward } = Game.RefMgr.RefActivityCalendar.getData(key)!;
    card.tm('icon').url = RefGame.urlOf(icon);
    card.tm('文本_名称').text = name;
    card.tm('文本_描述').text = desc;
    card.tm('文本_活动介绍').text = localTimes(desc2).replaceAll('&nbsp;', ' ');
    card.tm('文本_持续时间').text = `${clock(span.start)}--${clock(span.end)}`;
    card.tmc('显示奖励').isOn = reward.length > 0;
    // Column 0 is today, so an event that begins on a later day gets no button.
    card.tmc('前往').isOn = !column;
    showRewards(card, 'list', reward);
    card.tm('按钮_前往').setClick(null, () => leave(wayTo(key)));
    super.init(target);
  }
}

/** Neither the card nor the page is left by the time that the way begins. */
async function leave(go: () => unknown): Promise<void> {
  await FW.GamePanelMgr.removeGamePanelByName('PanelCalendarEvent');
  // The way may open this same panel again on another page, so the old one has to be gone first.
  await FW.GamePanelMgr.removeGamePanelByName('PanelActivity');
  await go();
}
