import { Game } from '../script/Game';
import type { Screens } from '../script/screens';

const tab = (name: string) => async (): Promise<void> => (await Game.CtrlMgr.getCtrlShopl())?.showPanelShop(name);

export const screens: Screens = {
  items: tab('TabPropShop'),
  vip: tab('TabVipShop'),
  army: tab('TabCaptainShop'),
  purchase: async () => (await Game.CtrlMgr.getCtrlShopl())?.showPanelBuyItemDoBuyByRefId(504_003, undefined, 100),
};
