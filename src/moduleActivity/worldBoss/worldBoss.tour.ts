import { page } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

export const screens: Screens = {
  boss: page('TabBoss'),
  chests: page('TabDailyTreasure'),
};
