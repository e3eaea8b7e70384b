/*
 * Lists the two tabs this folder adds to the main hub. The convene tab carries a red dot and
 * appears only while its activity is open.
 */
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import type { Tabs } from '../activity/hubs';
import { TabActivityConvene } from './TabActivityConvene';
import { TabMajorCity } from './TabMajorCity';

export const tabs: Tabs = {
  main: [
    { _class: TabMajorCity, btnKey: 'yaosaizhengduozhan' },
    {
      _class: TabActivityConvene,
      btnKey: 'yongzhezhaojiling',
      badge: RedDotType.RDActivityConveneAll,
      // A function, so the model is asked when the hub needs to know and not when this module
      // loads.
      isShown: () => Game.ModelMgr.ModelActivity.isOpenConvene(),
    },
  ],
};
