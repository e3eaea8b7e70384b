import { FW } from '../framework/FW';
import { Game } from '../script/Game';
import { press } from '../script/press.tour';
import type { Screens } from '../script/screens';

const page =
  (name: string): (() => Promise<void>) =>
  async () =>
    (await Game.CtrlMgr.getCtrlActivityChristMas2020())?.showActivityPanel(name);

/** Milliseconds until what ten wishes bring has come, however lucky they are: later it would lie over the next screen. */
const WISHED = 5000;

export const screens: Screens = {
  gifts: page('TabActivityChristMas2020Reward'),
  surprises: page('TabActivityChristMas2020Suprise'),
  tree: page('TabActivityChristMas2020DressUp'),
  dressing: async () => {
    await page('TabActivityChristMas2020DressUp')();
    await press('按钮_一键装扮');
  },
  wishes: page('TabActivityChristMas2020Pray'),
  wishChoice: async () => {
    await page('TabActivityChristMas2020Pray')();
    await press('按钮_选择');
  },
  wish: async () => {
    await page('TabActivityChristMas2020Pray')();
    await press('按钮_祈福2');
    await FW.Task.delay(WISHED);
  },
  wishChances: async () => {
    await page('TabActivityChristMas2020Pray')();
    await press('按钮_概率');
  },
  wishPacks: page('TabActivityChristMas2020PrayGift'),
  packs: page('TabActivityChristMas2020Gift'),
  nextLook: async () => {
    await page('TabActivityChristMas2020Gift')();
    await press('按钮_切换');
  },
  exchange: page('TabActivityChristMas2020Exchange'),
};
