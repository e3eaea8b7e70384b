import { begin } from '../../script/begin.tour';
import { page } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

/** By its id on the local server. */
const FIRECRACKERS = 153;

export const screens: Screens = {
  async exchange() {
    await begin(FIRECRACKERS);
    await page('TabNewYerLimit')();
  },
};
