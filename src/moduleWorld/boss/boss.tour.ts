import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';
import { see } from '../cards/mapCards.tour';

/** Where the boss of the local server lies. */
const LAIR = [160, 296] as const;

const showRewards = async (tab?: string): Promise<void> => (await Game.CtrlMgr.getCtrlWorldBoss())!.showRewardRankPanel(tab);

export const screens: Screens = {
  worldBoss: () => see(...LAIR),
  worldBossPlayers: () => showRewards(),
  worldBossAttacks: () => showRewards('TabWorldBossKilledReward'),
  worldBossLeagues: () => showRewards('TabWorldBossLeagueReward'),
  worldBossRules: async () => (await Game.CtrlMgr.getCtrlWorldBoss())!.showDescriptionPanel(),
};
