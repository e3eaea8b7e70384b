import { Game } from '../../script/Game';
import { press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

const page = async (): Promise<void> => (await Game.CtrlMgr.getCtrlActivity())?.showActivityPanel('TabDragonTreasure');

export const screens: Screens = {
  page,
  exchange: async () => {
    await page();
    await press('按钮_宝藏兑换');
  },
};
