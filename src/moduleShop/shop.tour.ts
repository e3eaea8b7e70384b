/*
 * Maps screen names to functions that open the shop on a given tab, or one of its panels. Each
 * asks for the shop's controller when it is called, not when the module loads, and opens nothing
 * if there is none.
 */
import { Game } from '../script/Game';
import type { Screens } from '../script/screens';

const tab = (name: string) => async (): Promise<void> => (await Game.CtrlMgr.getCtrlShopl())?.showPanelShop(name);

export const screens: Screens = {
  offers: tab('TabOffers'),
  diamonds: tab('TabDiamondShop'),
  weekCard: tab('TabWeekCard'),
  ownCard: tab('TabRechargeWeekCardShop'),
  fund: tab('TabFund'),
  monthCard: async () => (await Game.CtrlMgr.getCtrlShopl())?.showPanelMonthCard(),
  limited: () => {
    // Checked first, so that outside its hours no panel is opened at all.
    if (!Game.ModelMgr.ModelShop.isOpenTabLimitTimeShop()) throw new Error('The shop is closed at this hour');
    return tab('TabLimitTimeShop')();
  },
  items: tab('TabPropShop'),
  vip: tab('TabVipShop'),
  army: tab('TabCaptainShop'),
  purchase: async () => (await Game.CtrlMgr.getCtrlShopl())?.showPanelBuyItemDoBuyByRefId(504_003, undefined, 100),
};
