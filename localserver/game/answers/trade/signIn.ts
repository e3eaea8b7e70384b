import { daily } from '../../daily';
import { DIAMOND, reward } from '../../goods';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';

const REWARD = 20;

const today = daily(() => ({ hasWatched: false }));

export const answers: Handlers = {
  /** For the video after a sign-in, once a day, whichever day the client names. */
  CmdActivitySigninTakeAdvertRewardReqMsg(_, { store }) {
    if (today(store).hasWatched) throw new Refusal(keyed('limit_today'));
    today(store).hasWatched = true;
    return reward(store, [{ refId: DIAMOND, number: REWARD }]);
  },
};
