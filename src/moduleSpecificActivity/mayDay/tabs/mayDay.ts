/*
 * Lists the May Day pages, which PanelActivityMayDay finds through its glob import; the export
 * must therefore keep the name tabs. Each entry uses the same isRunning, and only the welfare page
 * carries a red dot.
 */
import type { Pages } from '../../../script/controller/ActivityCommon/PanelFestival';
import { RedDotType } from '../../../script/controller/redDot/RedDotType';
import { TabMayDayExchange } from '../TabMayDayExchange';
import { TabMayDayHonourGift } from '../TabMayDayHonourGift';
import { TabMayDayWelfare } from '../TabMayDayWelfare';

/** Whatever the hour: players still claim and exchange when the festival is over. */
const isRunning = (): boolean => true;

export const tabs: Pages = [
  { _class: TabMayDayWelfare, btnKey: 'laodongjiefuli', badge: RedDotType.RDMayDay, isRunning },
  { _class: TabMayDayHonourGift, btnKey: 'laodongguangronglibao', badge: 'none', money: 'hidden', isRunning },
  { _class: TabMayDayExchange, btnKey: 'laodongjieduihuan', badge: 'none', isRunning },
];
