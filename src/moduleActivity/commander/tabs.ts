import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import type { Tabs } from '../activity/hubs';
import { TabCommander } from './TabCommander';

export const tabs: Tabs = {
  main: [
    {
      _class: TabCommander,
      btnKey: 'zuiqiangzhihuiguan',
      badge: RedDotType.RDTaskCommander,
      isShown: () => Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('task_commander'),
    },
  ],
};
