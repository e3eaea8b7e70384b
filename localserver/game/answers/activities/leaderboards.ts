import { now } from '../../../protocol';
import { placeIn, ranking, weekAt } from '../../contests/contest';
import type { Contest } from '../../contests/contest';
import { recruiters, spenders } from '../../contests/races/leaderboards';
import { registerOf } from '../../people/register';
import type { Handlers } from '../../requests';
import type { Session } from '../../Session';
import { whileRunning } from '../../running';

/** Nobody further back gets anything. */
const SHOWN = 50;

function board(contest: Contest, activityId: number, { game, role, store }: Session) {
  whileRunning(store, activityId);
  const run = weekAt(now());
  const ranks = ranking(game, contest, run);
  return {
    tlCmdActivityCommonRankItem: ranks.slice(0, SHOWN).map(({ player, score }, i) => ({
      cmdBasePlayer: player,
      index: i + 1,
      value: score,
      worldZoneRefId: registerOf(game).find(player.id)?.zone ?? 0,
    })),
    cmdActivityCommonRankMyItem: { index: Math.max(0, placeIn(ranks, role!)), value: contest.points(store, run) },
  };
}

export const answers: Handlers = {
  CmdActivityDrawcardLimitRankReqMsg: ({ activityId }, session) => board(recruiters, activityId, session),
  CmdActivityConsumeDiamondRankReqMsg: ({ activityId }, session) => board(spenders, activityId, session),
};
