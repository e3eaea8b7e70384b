/*
 * Puts a single tab in `main`, with no condition and no badge.
 */
import type { Tabs } from '../activity/hubs';
import { TabRefugee } from '../refugees/TabRefugee';

export const tabs: Tabs = { main: [{ _class: TabRefugee, btnKey: 'yijifeixu' }] };
