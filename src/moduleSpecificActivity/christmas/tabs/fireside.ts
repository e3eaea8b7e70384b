import type { Pages } from '../../../script/controller/ActivityCommon/PanelFestival';
import { RedDotType } from '../../../script/controller/redDot/RedDotType';
import { TabChristmasLimit } from '../TabChristmasLimit';
import { TabChristmasTask } from '../TabChristmasTask';
import { TabChristmasWelfare } from '../TabChristmasWelfare';

export const tabs: Pages = [
  { _class: TabChristmasWelfare, btnKey: 'shengdanfuli', badge: RedDotType.RDChristmasWelware },
  { _class: TabChristmasTask, btnKey: 'shengdanrenwu', badge: RedDotType.RDChristmasTask },
  { _class: TabChristmasLimit, btnKey: 'xianshiduihuan', badge: RedDotType.RDChristmasLimit },
];
