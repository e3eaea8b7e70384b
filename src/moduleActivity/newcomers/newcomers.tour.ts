import { page } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

export const screens: Screens = {
  week: page('TabSevenDaysTask'),
  heroes: page('TabHeroWelfare'),
  signIn: page('TabNewSevenSign'),
  verabeth: page('TabActivityHeroLevelUp'),
  levelRace: page('TabActivityRankLevel'),
  heroRace: page('TabActivityRankHero'),
  gearRace: page('TabActivityRankSoldierCompoment'),
  cornucopia: page('TabActivityNoobCornucopia'),
  purchases: page('TabNewCarnivalSevenRecharge'),
  thanks: page('TabOpenServerRecharge'),
  limitedCornucopia: page('TabActivityCornucopia'),
  limitedThanks: page('TabSevenDayRecharge'),
};
