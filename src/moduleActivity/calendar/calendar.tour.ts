/*
 * Brings the game to the news and calendar screens for the tour. The steps build on each other:
 * the news opens the activity panel, the calendar goes on to its sub tab and returns its view, and
 * the other two tap a bar there.
 */
import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import { press, standing } from '../../script/press.tour';
import type { Screens } from '../../script/screens';
import type { ViewAt } from '../../uikit';
import type { PanelActivity } from '../activity/PanelActivity';
import type { TabActivityCalendar } from './TabActivityCalendar';
import type { TabActivityNotice } from './TabActivityNotice';

async function news(): Promise<void> {
  await (await Game.CtrlMgr.getCtrlActivity())?.showActivityPanel('TabActivityNotice');
}

async function calendar(): Promise<ViewAt<'ui://activityCalendar/组件_活动_活动日历'>> {
  await news();
  const hub = FW.GamePanelMgr.getRunningGamePanel() as PanelActivity;
  await FW.Task.waitUntil(() => hub.getRunningGameTab()?.className === 'TabActivityNotice');
  const notice = hub.getRunningGameTab() as TabActivityNotice;
  notice.swithToTab('TabActivityCalendar');
  await FW.Task.waitUntil(() => notice.getRunningGameTab()?.className === 'TabActivityCalendar');
  return (notice.getRunningGameTab() as TabActivityCalendar).com;
}

export const screens: Screens = {
  news,
  calendar,
  today: async () => {
    await calendar();
    await press('按钮_活动');
  },
  lowest: async () => {
    const list = (await calendar()).tm('list');
    // The list is filled after the server's answer, so it may still be empty when the tab runs.
    await FW.Task.waitUntil(() => list.numChildren > 0);
    await standing();
    // A virtual list has views just for rows near the visible part, so the last one is scrolled in
    // before it is fetched.
    list.scrollToView(list.numItems - 1);
    const last = list.itemAt(list.numItems - 1) as ViewAt<'ui://activityCalendar/组件_日历_活动项目'>;
    last.tm('按钮_活动').emit('click', undefined as never);
  },
};
