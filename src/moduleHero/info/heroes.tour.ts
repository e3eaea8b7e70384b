import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

const heroes = async () => (await Game.CtrlMgr.getCtrlHero())!;

const SUNNA = 1_200_002;

export const screens: Screens = {
  hero: async () => (await heroes()).showPanelHero(SUNNA),
};
