import { Game } from '../../../script/Game';
import { press } from '../../../script/press.tour';
import type { Screens } from '../../../script/screens';

const page = (name: string) => async (): Promise<void> => {
  await (await Game.CtrlMgr.getCtrlActivityDuanwu())?.showActivityPanel(name);
};

export const screens: Screens = {
  gifts: page('TabDuanwuWelfare'),
  kitchen: page('TabDuanwuZongzi'),
  rations: page('TabDuanwuStaminaGift'),
  steamers: page('TabDuanwuGift'),
  stall: page('TabDuanwuExchange'),
  deals: page('TabDuanwuSummer'),
  async recipes() {
    await page('TabDuanwuZongzi')();
    await press('按钮_制作粽子');
  },
};
