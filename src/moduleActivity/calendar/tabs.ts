import type { Tabs } from '../activity/hubs';
import { TabActivityNotice } from './TabActivityNotice';

export const tabs: Tabs = {
  main: [{ _class: TabActivityNotice, btnKey: 'huodongrili' }],
};
