/*
 * Offers two tabs in `main`, each with a badge and a condition of its own. The conditions are
 * functions, so the models are read when asked, not on import.
 */
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import type { Tabs } from '../activity/hubs';
import { TabCommander } from '../commander/TabCommander';
import { TabActivityNewServerFight } from '../newServerRace/TabActivityNewServerFight';

const has = (key: string): boolean => Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey(key);

export const tabs: Tabs = {
  main: [
    {
      _class: TabCommander,
      btnKey: 'zuiqiangzhihuiguan',
      badge: RedDotType.RDTaskCommander,
      isShown: () => has('task_commander'),
    },
    {
      _class: TabActivityNewServerFight,
      btnKey: 'xinquzhanbei',
      badge: RedDotType.RDTaskPrepare,
      // The activity check is reached only once the function key has passed.
      isShown: () => has('task_prepare') && Game.ModelMgr.ModelActivity.checkActivityNewServerFight(),
    },
  ],
};
