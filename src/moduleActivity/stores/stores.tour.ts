/*
 * Names two screens and gives each the page of one store tab.
 */
import { page } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

export const screens: Screens = {
  barter: page('TabUniversalExchangeStore'),
  magic: page('TabMagicStore'),
};
