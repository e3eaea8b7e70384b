import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { hasFund, TabFund } from '../cards/TabFund';
import { TabDiamondShop } from '../cards/TabDiamondShop';
import { TabRechargeWeekCardShop } from '../cards/TabRechargeWeekCardShop';
import { TabWeekCard } from '../cards/TabWeekCard';
import type { ShopTab } from '../shop/shopTabs';

/** What players pay for with money. */
export const tabs: readonly ShopTab[] = [
  { _class: TabWeekCard, key: 'zhouka', money: 'told', badge: RedDotType.RDWeekCard },
  { _class: TabDiamondShop, key: 'zuanshishangcheng', money: 'told' },
  { _class: TabFund, key: 'chengzhangjijin', money: 'told', badge: RedDotType.RDFund, isShown: hasFund },
  { _class: TabRechargeWeekCardShop, key: 'dingzhizhouka', money: 'told' },
];
