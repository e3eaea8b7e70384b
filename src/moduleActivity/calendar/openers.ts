import { opens } from '../../framework/gsm/opens';
import type { Component } from '../../uikit';
import type { CalendarEvent } from './events';
import { PanelCalendarEvent } from './PanelCalendarEvent';

const EDGE = 24;

export const openers = {
  /** Points at the upper edge of the bar that was tapped. */
  showPanelCalendarEvent: opens(PanelCalendarEvent, (event: CalendarEvent, bar: Component) => {
    const { x, y } = bar.localToGlobal();
    return { minX: x, minY: y, maxX: x + bar.width, maxY: y + EDGE, event };
  }),
};

type Calendar = typeof openers;

declare module '../CtrlActivity' {
  interface CtrlActivity extends Calendar {}
}
