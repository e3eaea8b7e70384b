import { sharesLeft, takeShare } from '../../people/flowMessages';
import type { Handlers } from '../../requests';

/** What waits above the chat: treasures that others share, and the like. */
export const answers: Handlers = {
  CmdFlowMessageRewardNumberReqMsg: ({ type }, { game }) => ({ number: sharesLeft(game, type) }),

  CmdFlowMessageTakeRewardReqMsg: ({ type }, { game, store }) => takeShare(game, store, type),

  /** Whatever a player asks, what is over goes with the answer. */
  CmdFlowMessageLastOneReqMsg: () => ({}),
};
