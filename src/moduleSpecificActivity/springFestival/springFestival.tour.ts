import { Game } from '../../script/Game';
import { begin } from '../../script/begin.tour';
import { press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

/** By its id on the local server. */
const SPRING = 240;

async function festival() {
  await begin(SPRING);
  return Game.CtrlMgr.getCtrlActivitySpringFestival();
}

const page = (name: string) => async (): Promise<void> => (await festival())?.showActivityPanel(name);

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
    await (await festival())?.showAPanelSpringFestivalBuyPoint(SPRING, 3, 10);
  },
  crackers: page('TabSpringFestivalFirecracker'),
  fireworks: page('TabSpringFestivalFireworks'),
  couplets: page('TabSpringFestivalCouplets'),
  stamina: page('TabSpringFestivalStaminaGift'),
  exchange: page('TabSpringFestivalLimit'),
};
