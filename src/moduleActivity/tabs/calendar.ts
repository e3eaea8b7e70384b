/*
 * Puts a single tab in `main`, with no condition and no badge.
 */
import type { Tabs } from '../activity/hubs';
import { TabActivityNotice } from '../calendar/TabActivityNotice';

export const tabs: Tabs = {
  main: [{ _class: TabActivityNotice, btnKey: 'huodongrili' }],
};
