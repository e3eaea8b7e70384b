import { Game } from '../../script/Game';
import { press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

const page =
  (name: string): (() => Promise<void>) =>
  async () =>
    (await Game.CtrlMgr.getCtrlActivitySpringFestival())?.showActivityPanel(name);

export const screens: Screens = {
  beast: page('TabSpringFestivalBeast'),
  gifts: page('TabSpringFestivalWelfare'),
  tasks: async () => {
    await page('TabSpringFestivalTask')();
    await press('按钮_任务');
  },
  points: async () => {
    await page('TabSpringFestivalTask')();
    await press('按钮_领取奖励');
  },
  levels: async () => {
    await (await Game.CtrlMgr.getCtrlActivitySpringFestival())?.showAPanelSpringFestivalBuyPoint(240, 3, 10);
  },
  crackers: page('TabSpringFestivalFirecracker'),
  fireworks: page('TabSpringFestivalFireworks'),
  stamina: page('TabSpringFestivalStaminaGift'),
  exchange: page('TabSpringFestivalLimit'),
};
