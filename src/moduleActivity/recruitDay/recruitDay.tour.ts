/*
 * Offers both recruiting pages as screens of the tour, the one for friends by way of asTester.
 */
import { page } from '../../script/press.tour';
import type { Screens } from '../../script/screens';
import { asTester } from '../../script/tester.tour';

export const screens: Screens = {
  recruiting: page('TabZhaoMu'),
  friends: () => asTester(page('TabInviteLevel')),
};
