/*
 * Puts the three race pages into the carnival hub, each with its button, its badge and its own
 * test of whether the race is open. The tests are functions, so the answer is found when the hub
 * asks and can change while the game runs.
 */
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import type { Tabs } from '../activity/hubs';
import { TabActivityRankHero, TabActivityRankLevel, TabActivityRankSoldierCompoment } from './races';

export const tabs: Tabs = {
  carnival: [
    {
      _class: TabActivityRankLevel,
      btnKey: 'dengjichongchongchong',
      badge: RedDotType.RDRankPlayerLevel,
      // The arrow reads the model only at the call, when it has to exist, and keeps it as this of
      // the method.
      isShown: () => Game.ModelMgr.ModelRank.chekRankLevelIsOpen(),
    },
    {
      _class: TabActivityRankHero,
      btnKey: 'yingxiongdabipin',
      badge: RedDotType.RDRankHeroFightPower,
      isShown: () => Game.ModelMgr.ModelRank.chekRankHeroIsOpen(),
    },
    {
      _class: TabActivityRankSoldierCompoment,
      btnKey: 'shibingzhuangbeidasai',
      badge: RedDotType.RDRankSoldierCompoment,
      isShown: () => Game.ModelMgr.ModelRank.chekRankSoldierCompomentIsOpen(),
    },
  ],
};
