import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import type { Tabs } from '../activity/hubs';
import { TabActivityLaunchTown } from './TabActivityLaunchTown';

export const tabs: Tabs = {
  main: [
    {
      _class: TabActivityLaunchTown,
      btnKey: 'paotazhengduozhan',
      badge: RedDotType.RDLaunchTown,
      isDot: true,
      isLive: () => Game.ModelMgr.ModelLaunchTown.checkIsOpen(),
      // Leagues fight for them
      canJoin: () => Game.ModelMgr.ModelLeague.isHaveLeague(),
    },
  ],
};
