/*
 * Lists the tabs of the New Year hub with their button keys and optional badge, dot and money
 * settings. Two entries are dots without a badge type of their own, and the packet page has
 * neither. Loading the list loads the page classes as well.
 */
import type { HubEntry } from '../../script/controller/ActivityCommon/hubButtons';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { TabActivityNewarYearExchangeLimit } from '../TabActivityNewarYearExchangeLimit';
import { TabActivityNewYearExchange } from '../TabActivityNewYearExchange';
import { TabActivityNewYearGift } from '../TabActivityNewYearGift';
import { TabActivityNewYearPacket } from '../TabActivityNewYearPacket';
import { TabActivityNewYearSuprise } from '../TabActivityNewYearSuprise';
import { TabActivityNewYearWelfare } from '../TabActivityNewYearWelfare';

/**
 * The badge of the exchange entry is the one that its page sets to 0 on init, so both places have
 * to name the same type.
 */
export const tabs: readonly HubEntry[] = [
  { _class: TabActivityNewYearWelfare, btnKey: 'yuandanfuli', badge: RedDotType.RDActivityNewYearWelfare },
  { _class: TabActivityNewYearSuprise, btnKey: 'yuandanjingxitequan', money: 'hidden', isDot: true },
  { _class: TabActivityNewYearExchange, btnKey: 'yuandanxianshiduihuan', badge: RedDotType.RDActivityNewYearExchange },
  { _class: TabActivityNewarYearExchangeLimit, btnKey: 'yuandandenglong', badge: RedDotType.RDActivityNeWYearExchangeLimit },
  { _class: TabActivityNewYearGift, btnKey: 'ranqingdushi', money: 'hidden', isDot: true },
  { _class: TabActivityNewYearPacket, btnKey: 'zaixianhongbaoyu' },
];
