/*
 * Names the tour's screens for the two ranking tabs, by class name.
 */
import { page } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

export const screens: Screens = {
  recruiters: page('TabActivityRankDrawcard'),
  spenders: page('TabActivityRankConsumeDiamond'),
};
