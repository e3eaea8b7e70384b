/*
 * Puts the page into the main hub, with no badge or condition.
 */
import type { Tabs } from '../activity/hubs';
import { TabRefugee } from './TabRefugee';

export const tabs: Tabs = { main: [{ _class: TabRefugee, btnKey: 'yijifeixu' }] };
