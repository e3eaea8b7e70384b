/*
 * Opens both pages for the screen tour, the convene page as a tester.
 */
import { page } from '../../script/press.tour';
import type { Screens } from '../../script/screens';
import { asTester } from '../../script/tester.tour';

export const screens: Screens = {
  strongholds: page('TabMajorCity'),
  calls: () => asTester(page('TabActivityConvene')),
};
