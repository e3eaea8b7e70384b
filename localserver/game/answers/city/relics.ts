/*
 * Shows the player's collection of relics and hands out the reward of an era. `claimEra` decides
 * first: what it refuses grants nothing, and the answer tells the state after the claim.
 */
import { grant } from '../../goods';
import { claimEra, eras, toldOf } from '../../player/relics';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';

/** The collection of relics. */
export const answers: Handlers = {
  CmdStoreInfoReqMsg: (_, { store }) => ({ cmdStore: toldOf(store) }),

  CmdStoreTimeTakeRewardReqMsg({ refId }, { store }) {
    if (!claimEra(store, refId)) throw new Refusal(keyed('no_such'));
    grant(store, eras.find(({ id }) => id === refId)!.reward);
    return { cmdStore: toldOf(store) };
  },
};
