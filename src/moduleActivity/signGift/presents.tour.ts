/*
 * Lists both gift pages as screens, by their class names.
 */
import { page } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

export const screens: Screens = {
  login: page('TabActivitySignGift'),
  thanks: page('TabActivityThanks'),
};
