/*
 * Lists the five tabs of a summer festival as plain data. Each entry ties a tab class to the key
 * of its button and to a red dot: the tabs for exchange, tasks and melons name one and set
 * `isDot`, while the other two have the badge 'none' and hide the money.
 */
import type { Pages } from '../../../script/controller/ActivityCommon/PanelFestival';
import { RedDotType } from '../../../script/controller/redDot/RedDotType';
import { TabSunmerExchange } from '../TabSunmerExchange';
import { TabSunmerGift } from '../TabSunmerGift';
import { TabSunmerMelon } from '../TabSunmerMelon';
import { TabSunmerSuprise } from '../TabSunmerSuprise';
import { TabSunmerTask } from '../TabSunmerTask';

const { RDSunmerExchange: EXCHANGE, RDSunmerMelon: MELONS, RDSunmerTask: TASKS } = RedDotType;

/** Whatever the hour: players still claim and exchange when the festival is over. */
const isRunning = (): boolean => true;

export const tabs: Pages = [
  { _class: TabSunmerGift, btnKey: 'qiyuexiarihaidao', badge: 'none', money: 'hidden', isRunning },
  { _class: TabSunmerExchange, btnKey: 'qiyuexianshiduihuan', badge: EXCHANGE, isDot: true, isRunning },
  { _class: TabSunmerSuprise, btnKey: 'qiyuejingxitequan', badge: 'none', money: 'hidden', isRunning },
  { _class: TabSunmerTask, btnKey: 'qiyuehuoyuerenwu', badge: TASKS, isDot: true, isRunning },
  { _class: TabSunmerMelon, btnKey: 'qiyuezhongguadegua', badge: MELONS, isDot: true, isRunning },
];
