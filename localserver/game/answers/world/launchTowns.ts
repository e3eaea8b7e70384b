import { reward } from '../../goods';
import { leagueOf } from '../../people/leagues';
import type { Handlers } from '../../requests';
import { claimTowerReward, hasTowerReward, towerRecord, towerRewards } from '../../war/towerPoints';
import { isTowerWar, lastTowerWar, nextTowerWar } from '../../war/towerRuns';
import { TOWERS } from '../../war/TowerWar';
import { worldOf } from '../../world/World';

/** The war for the launch towers. */
export const answers: Handlers = {
  CmdActivityLaunchTownInfoReqMsg(_, { game, store }) {
    const { sieges } = worldOf(game);
    return {
      time: isTowerWar() ? lastTowerWar().endTime : nextTowerWar(),
      begining: Number(isTowerWar()),
      tlCmdActivityLaunchTown: TOWERS.map((worldType) => {
        const { leaguecCode: leagueCode, leagueId, leagueName } = sieges.holderOf(worldType);
        return { worldType, leagueId, leagueCode, leagueName };
      }),
      reward: hasTowerReward(store),
    };
  },

  CmdActivityLaunchTownRankReqMsg(_, { game, store }) {
    const ranks = worldOf(game).sieges.towers.ranking();
    const own = leagueOf(store);
    return { tlCmdLaunchTownRankItem: ranks, leaguePoint: ranks.find(({ leagueId }) => leagueId === own)?.value ?? 0 };
  },

  CmdActivityLaunchTownRewardInfoReqMsg: (_, { store }) => ({
    point: towerRecord(store).points,
    tlCmdActivityLaunchTownReward: towerRewards(store),
  }),

  CmdActivityLaunchTownRewardTakeReqMsg({ refId }, { store }) {
    const goods = reward(store, claimTowerReward(store, refId));
    const cmdActivityLaunchTownReward = towerRewards(store).find((row) => row.refId === refId)!;
    return { ...goods, point: towerRecord(store).points, cmdActivityLaunchTownReward };
  },
};
