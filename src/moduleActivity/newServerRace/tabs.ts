import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import type { Tabs } from '../activity/hubs';
import { TabActivityNewServerFight } from './TabActivityNewServerFight';

export const tabs: Tabs = {
  main: [
    {
      _class: TabActivityNewServerFight,
      btnKey: 'xinquzhanbei',
      badge: RedDotType.RDTaskPrepare,
      isShown: () =>
        Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('task_prepare') &&
        Game.ModelMgr.ModelActivity.checkActivityNewServerFight(),
    },
  ],
};
