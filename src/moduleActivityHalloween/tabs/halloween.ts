/*
 * Lists the tabs of the Halloween hub, pairing a page class with the key of its button and
 * optional settings for badge, dot and money. Importing the list loads the page classes too. An
 * entry without a badge simply leaves the field out, as the candy page does, and the lantern page
 * is the one marked as a dot.
 */
import type { Pages } from '../../script/controller/ActivityCommon/PanelFestival';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { TabHalloweenCandy } from '../TabHalloweenCandy';
import { TabHalloweenExchange } from '../TabHalloweenExchange';
import { TabHalloweenGhostsGift } from '../TabHalloweenGhostsGift';
import { TabHalloweenLantern } from '../TabHalloweenLantern';
import { TabHalloweenSuprise } from '../TabHalloweenSuprise';
import { TabHalloweenWelfare } from '../TabHalloweenWelfare';

export const tabs: Pages = [
  { _class: TabHalloweenWelfare, btnKey: 'wanshengjiefuli', badge: RedDotType.RDActivityHalloweenSign },
  { _class: TabHalloweenSuprise, btnKey: 'wanshengjiejingxitequan', money: 'hidden' },
  { _class: TabHalloweenCandy, btnKey: 'bugeitangjiudaodan' },
  { _class: TabHalloweenLantern, btnKey: 'fengkuangnanguadeng', badge: RedDotType.RDActivityHalloweenLampAll, isDot: true },
  { _class: TabHalloweenGhostsGift, btnKey: 'wanshengjieyoulinggubao', money: 'hidden' },
  { _class: TabHalloweenExchange, btnKey: 'wanshengjiexianshiduihuan', badge: RedDotType.RDActivityHalloweenExchange },
];
