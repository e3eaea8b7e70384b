import type { Pages } from '../../script/controller/ActivityCommon/PanelFestival';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { TabActivityChristMas2020Reward } from '../TabActivityChristMas2020Reward';

export const tabs: Pages = [
  { _class: TabActivityChristMas2020Reward, btnKey: 'shengdanhaoli', badge: RedDotType.RDActivityChristMas2020Reward },
];
