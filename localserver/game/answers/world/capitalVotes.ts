import { castVote, tellVote } from '../../capital/votes';
import type { Handlers } from '../../requests';

/** When the battles for the capital and for the dragon's treasure begin. */
export const answers: Handlers = {
  CmdWicketInfoReqMsg: ({ type }, { game, store }) => tellVote(game, store, type),
  CmdWicketVoteReqMsg: ({ cmdWicketType }, { game, store }) => castVote(game, store, cmdWicketType, false),
  CmdWicketSelectReqMsg({ cmdWicketType }, { game, store }) {
    const { endTime: _, ...told } = castVote(game, store, cmdWicketType, true);
    return told;
  },
};
