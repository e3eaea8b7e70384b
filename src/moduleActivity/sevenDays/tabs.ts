/*
 * Adds the task page to the carnival tabs, with its button key, red dot and condition for being
 * shown.
 */
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import type { Tabs } from '../activity/hubs';
import { offered } from '../newcomers/offered';
import { TabSevenDaysTask } from './TabSevenDaysTask';

export const tabs: Tabs = {
  carnival: [
    { _class: TabSevenDaysTask, btnKey: 'qirirenwu', badge: RedDotType.RDTaskSevenDay, isShown: offered('taskSevenDay') },
  ],
};
