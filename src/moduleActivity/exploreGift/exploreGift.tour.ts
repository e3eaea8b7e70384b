import { Game } from '../../script/Game';
import { press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

/** Of the one that lasts for the whole week. */
const ACTIVITY = 110;

const page = (name: string) => async (): Promise<void> =>
  (await Game.CtrlMgr.getCtrlActivity())?.showActivityPanel(name, ACTIVITY);

const exchanges = page('TabExploreGiftLimit');

export const screens: Screens = {
  trunks: page('TabExploreGiftFireworks'),
  exchanges,
  async exchange() {
    await exchanges();
    await press('按钮_兑换');
  },
};
