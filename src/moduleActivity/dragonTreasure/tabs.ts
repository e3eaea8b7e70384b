/*
 * Enters the treasure page among the main tabs, live while isOpenDaragonTreasure() says so.
 */
import { Game } from '../../script/Game';
import type { Tabs } from '../activity/hubs';
import { TabDragonTreasure } from './TabDragonTreasure';

export const tabs: Tabs = {
  main: [
    {
      _class: TabDragonTreasure,
      btnKey: 'julongbaozang',
      isLive: () => Game.ModelMgr.ModelActivity.isOpenDaragonTreasure(),
    },
  ],
};
