/*
 * Gives each ranking screen a name and a function that opens it through the controller.
 */
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

const rank = async () => (await Game.CtrlMgr.getCtrlRank())!;

export const screens: Screens = {
  players: async () => (await rank()).showPanelRank(),
  // Tabs go by the `__cname` of their class, which `PanelRank` compares with this text.
  leagues: async () => (await rank()).showPanelRank('TabRankLeague'),
  heroes: async () => (await rank()).showPanelRank('TabRankHero'),
  levels: async () => (await rank()).showPanelRankLevel(),
  heroPower: async () => (await rank()).showPanelRankHero(),
};
