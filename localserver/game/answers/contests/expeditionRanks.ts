import { celebrities, claimMilestone, passedWith, ranking } from '../../contests/expeditionRanks';
import { reward } from '../../goods';
import type { Handlers } from '../../requests';

/** How far the expeditions of all have come. */
export const answers: Handlers = {
  CmdRankExpeditionReqMsg: (_request, { game, role }) => ranking(game, role!.id),

  CmdExpeditionRankPlayerReqMsg: ({ checkPlayerId }, { game }) => passedWith(game, checkPlayerId),

  CmdExpeditionCelebrityInfoReqMsg: (_request, { game, store }) => ({ tlCmdExpeditionCelebrity: celebrities(game, store) }),

  CmdExpeditionCelebrityRewardReqMsg({ checkpointId }, { game, store }) {
    const { celebrity, goods } = claimMilestone(game, store, checkpointId);
    return { cmdExpeditionCelebrity: celebrity, ...reward(store, goods) };
  },
};
