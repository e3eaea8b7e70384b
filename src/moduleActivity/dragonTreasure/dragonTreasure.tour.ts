/*
 * Shows the treasure page, and the exchange by way of the button on it.
 */
import { page, press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

const open = page('TabDragonTreasure');

export const screens: Screens = {
  page: open,
  exchange: async () => {
    await open();
    await press('按钮_宝藏兑换');
  },
};
