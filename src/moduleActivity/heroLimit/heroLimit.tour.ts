import { page } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

export const screens: Screens = {
  hero: page('TabActivityHeroLimitZhaomu'),
  tasks: page('TabActivityHeroLimitLevelUp'),
  packs: page('TabActivityHeroLimitBuy'),
  ranks: page('TabActivityHeroLimitRank'),
};
