import type { Pages } from '../../../script/controller/ActivityCommon/PanelFestival';
import { RedDotType } from '../../../script/controller/redDot/RedDotType';
import { TabDuanwuExchange } from '../dumplings/TabDuanwuExchange';
import { TabDuanwuGift } from '../dumplings/TabDuanwuGift';
import { TabDuanwuStaminaGift } from '../dumplings/TabDuanwuStaminaGift';
import { TabDuanwuSummer } from '../dumplings/TabDuanwuSummer';
import { TabDuanwuWelfare } from '../dumplings/TabDuanwuWelfare';
import { TabDuanwuZongzi } from '../dumplings/TabDuanwuZongzi';

const { RDDuanwuExchage: DUMPLINGS, RDDuanwuSing: GIFTS } = RedDotType;

/** Whatever the hour: players still claim and exchange when the festival is over. */
const isRunning = (): boolean => true;

export const tabs: Pages = [
  { _class: TabDuanwuWelfare, btnKey: 'dwfuli', badge: GIFTS, isDot: true, isRunning },
  { _class: TabDuanwuZongzi, btnKey: 'dwzongziyixia', badge: DUMPLINGS, isDot: true, isRunning },
  { _class: TabDuanwuStaminaGift, btnKey: 'dwtililibao', badge: 'none', money: 'hidden', isRunning },
  { _class: TabDuanwuGift, btnKey: 'dwnonqinglibao', badge: 'none', money: 'hidden', isRunning },
  { _class: TabDuanwuExchange, btnKey: 'dwduihuang', badge: 'none', isRunning },
  { _class: TabDuanwuSummer, btnKey: 'dwxiaritehui', badge: 'none', money: 'hidden', isRunning },
];
