/*
 * Adds the new server's race to the main hub, with its red dot, for as long as isNewServerRace
 * says so.
 */
import { isNewServerRace } from '../../script/controller/redDot/openPages';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import type { Tabs } from '../activity/hubs';
import { TabActivityNewServerFight } from './TabActivityNewServerFight';

export const tabs: Tabs = {
  main: [
    {
      _class: TabActivityNewServerFight,
      btnKey: 'xinquzhanbei',
      badge: RedDotType.RDTaskPrepare,
      isShown: isNewServerRace,
    },
  ],
};
