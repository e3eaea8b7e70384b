/*
 * Gives each recharge screen a function that opens it through the shop's controller; without a
 * controller no panel is asked for.
 */
import { Game } from '../script/Game';
import { press } from '../script/press.tour';
import type { Screens } from '../script/screens';

const shop = () => Game.CtrlMgr.getCtrlShopl();
const tab = (name: string) => async (): Promise<void> => (await shop())?.showPanelShop(name);
const first = async (): Promise<void> => (await shop())?.showPanelPayFrist(true, true);

export const screens: Screens = {
  first,
  // The card is the second page of the same panel, so its button is pressed once the panel has
  // been opened.
  async royalCard() {
    await first();
    await press('按钮_选择2');
  },
  total: async () => (await shop())?.showPanelTotalRecharge(),
  hero: tab('TabHeroShop'),
  christmas: tab('TabChristmasGift'),
  spending: tab('TabConsume'),
  today: tab('TabDailyRecharge'),
  week: tab('TabOneDayRecharge'),
};
