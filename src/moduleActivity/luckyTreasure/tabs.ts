/*
 * Puts the draw page among the main tabs. It is listed while the model says the activity is open,
 * and carries a red dot.
 */
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import type { Tabs } from '../activity/hubs';
import { TabLuckyTreasure } from './TabLuckyTreasure';

export const tabs: Tabs = {
  main: [
    {
      _class: TabLuckyTreasure,
      btnKey: 'xingyunduobao',
      isShown: () => Game.ModelMgr.ModelLuckyTreasure.checkIsOpen(),
      badge: RedDotType.RDLuckyTreasure,
      hasDiamonds: true,
    },
  ],
};
