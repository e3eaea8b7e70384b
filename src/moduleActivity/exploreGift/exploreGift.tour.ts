/*
 * Names the screens of the two explore gift pages: each page as it opens, and each after a press
 * on one of its buttons.
 */
import { page, press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

/** Of the one that lasts for the whole week. */
const ACTIVITY = 110;

const exchanges = page('TabExploreGiftLimit', ACTIVITY);

const trunks = page('TabExploreGiftFireworks', ACTIVITY);

export const screens: Screens = {
  trunks,
  async chances() {
    await trunks();
    await press('按钮_概率');
  },
  exchanges,
  async exchange() {
    await exchanges();
    await press('按钮_兑换');
  },
};
