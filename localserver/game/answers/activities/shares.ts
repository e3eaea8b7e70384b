import { reward } from '../../goods';
import { callHelper } from '../../people/dragonHelp';
import { callForKey } from '../../people/shareCards';
import { claimForShare, noteShare, sharesOf } from '../../people/sharing';
import type { Handlers } from '../../requests';

/** Players call others into the game. */
export const answers: Handlers = {
  /** No task asks for that. */
  CmdShareTaskCheakReqMsg(_, session) {
    void callHelper(session);
    callForKey(session);
    return { result: '' };
  },

  CmdActivityShareInfoReqMsg: (_, { store }) => ({ cmdActivityShare: sharesOf(store) }),

  CmdActivityShareSuccessReqMsg(_, { store }) {
    noteShare(store);
    return { cmdActivityShare: sharesOf(store) };
  },

  CmdActivityShareRewardTakeReqMsg: ({ type }, { store }) => ({
    ...reward(store, claimForShare(store, type)),
    cmdActivityShare: sharesOf(store),
  }),
};
