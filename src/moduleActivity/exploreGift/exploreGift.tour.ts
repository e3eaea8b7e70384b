import { page, press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

/** Of the one that lasts for the whole week. */
const ACTIVITY = 110;

const exchanges = page('TabExploreGiftLimit', ACTIVITY);

export const screens: Screens = {
  trunks: page('TabExploreGiftFireworks', ACTIVITY),
  exchanges,
  async exchange() {
    await exchanges();
    await press('按钮_兑换');
  },
};
