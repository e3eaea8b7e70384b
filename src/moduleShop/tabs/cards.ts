import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { hasFund, TabFund } from '../cards/TabFund';
import { TabDiamondShop } from '../cards/TabDiamondShop';
import { TabRechargeWeekCardShop } from '../cards/TabRechargeWeekCardShop';
import { TabWeekCard } from '../cards/TabWeekCard';
import type { HubEntry } from '../../script/controller/ActivityCommon/hubButtons';

/** What players pay for with money. */
export const tabs: readonly HubEntry[] = [
  { _class: TabWeekCard, btnKey: 'zhouka', money: 'told', badge: RedDotType.RDWeekCard },
  { _class: TabDiamondShop, btnKey: 'zuanshishangcheng', money: 'told' },
  { _class: TabFund, btnKey: 'chengzhangjijin', money: 'told', badge: RedDotType.RDFund, isShown: hasFund },
  { _class: TabRechargeWeekCardShop, btnKey: 'dingzhizhouka', money: 'told' },
];
