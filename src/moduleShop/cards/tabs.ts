import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { hasFund, TabFund } from './TabFund';
import { TabDiamondShop } from './TabDiamondShop';
import { TabRechargeWeekCardShop } from './TabRechargeWeekCardShop';
import { TabWeekCard } from './TabWeekCard';
import type { HubEntry } from '../../script/controller/ActivityCommon/hubButtons';

/** What players pay for with money. */
export const tabs: readonly HubEntry[] = [
  { _class: TabWeekCard, btnKey: 'zhouka', money: 'told', badge: RedDotType.RDWeekCard },
  { _class: TabDiamondShop, btnKey: 'zuanshishangcheng', money: 'told' },
  { _class: TabFund, btnKey: 'chengzhangjijin', money: 'told', badge: RedDotType.RDFund, isShown: hasFund },
  { _class: TabRechargeWeekCardShop, btnKey: 'dingzhizhouka', money: 'told' },
];
