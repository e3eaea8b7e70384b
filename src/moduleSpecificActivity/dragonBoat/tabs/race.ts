import type { Pages } from '../../../script/controller/ActivityCommon/PanelFestival';
import { RedDotType } from '../../../script/controller/redDot/RedDotType';
import { TabDuanwuDragonBoat } from '../TabDuanwuDragonBoat';

export const tabs: Pages = [
  // As long as the festival is there at all: boats may still be on their way
  { _class: TabDuanwuDragonBoat, btnKey: 'dwlongzhou', badge: RedDotType.RDDuanwuReward, isDot: true, isRunning: () => true },
];
