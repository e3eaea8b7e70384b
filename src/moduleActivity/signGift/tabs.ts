/*
 * Adds both gift pages to the main activity tabs, each with its button key and red dot; the one
 * for purchases also sets money to hidden.
 */
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import type { Tabs } from '../activity/hubs';
import { TabActivitySignGift } from './TabActivitySignGift';
import { TabActivityThanks } from './TabActivityThanks';

export const tabs: Tabs = {
  main: [
    { _class: TabActivitySignGift, btnKey: 'dengluliwu', badge: RedDotType.RDPresentLogin },
    { _class: TabActivityThanks, btnKey: 'ganendaxie', badge: RedDotType.RDPresentRecharge, money: 'hidden' },
  ],
};
