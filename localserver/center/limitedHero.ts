import { CmdRankType } from '../../src/netProto/CmdInterface';
import type { Handlers } from '../accountServer';
import { activityTables } from '../game/activities';
import { rankingOver, weekAt } from '../game/contests/contest';
import { heroDraws, heroStars } from '../game/contests/races/limitedHero';
import type { Accounts } from '../accounts';
import { now } from '../protocol';
import { serverOf } from './servers';

/** As many as have rewards. */
const SHOWN = 50;

export const answersFor = (accounts: Accounts): Handlers => ({
  CmdActivityDrawcardLimitInfoCenterReqMsg({ activityId, cmdRankType, needContent, playerId }) {
    const contest = cmdRankType === CmdRankType.drawcard_limit_old_rank ? heroDraws : heroStars;
    const ranks = rankingOver(accounts, contest, weekAt(now()));
    return {
      tlCmdDrawcardLimitRankItem: ranks.slice(0, SHOWN).map(({ player, score }, i) => ({
        cmdBasePlayer: player,
        index: i + 1,
        value: score,
        ...serverOf(player.id),
        level: player.level,
      })),
      ...(needContent && { content: activityTables(activityId) }),
      myRanking: ranks.findIndex(({ player }) => player.id === playerId) + 1,
    };
  },
});
