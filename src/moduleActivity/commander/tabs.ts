import { isCommanderRace } from '../../script/controller/redDot/openPages';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import type { Tabs } from '../activity/hubs';
import { TabCommander } from './TabCommander';

export const tabs: Tabs = {
  main: [
    {
      _class: TabCommander,
      btnKey: 'zuiqiangzhihuiguan',
      badge: RedDotType.RDTaskCommander,
      isShown: isCommanderRace,
    },
  ],
};
