import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

const page = (name: string) => async (): Promise<void> => (await Game.CtrlMgr.getCtrlActivity())?.showActivityPanel(name);

export const screens: Screens = {
  hero: page('TabActivityHeroLimitZhaomu'),
  tasks: page('TabActivityHeroLimitLevelUp'),
  packs: page('TabActivityHeroLimitBuy'),
  ranks: page('TabActivityHeroLimitRank'),
};
