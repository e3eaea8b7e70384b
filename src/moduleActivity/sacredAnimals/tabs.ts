/*
 * Offers the animal board as a main tab, shown while its model reports the activity as open and
 * marked by its own red dot.
 */
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import type { Tabs } from '../activity/hubs';
import { TabSacredAnimalDraw } from './TabSacredAnimalDraw';

export const tabs: Tabs = {
  main: [
    {
      _class: TabSacredAnimalDraw,
      btnKey: 'shenshoupintu',
      isShown: () => Game.ModelMgr.ModelSacredAnimalDraw.checkIsOpen(),
      badge: RedDotType.RDSacredAnimalDraw,
      hasDiamonds: true,
    },
  ],
};
