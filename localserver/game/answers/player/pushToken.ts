import type { Handlers } from '../../requests';
import type { Store } from '../../Store';

const tokenOf = (store: Store): { token: string } => store.note('pushToken', () => ({ token: '' }));

/** Under which the player's device can be told something while the game is closed. */
export const answers: Handlers = {
  CmdPlayerPushTokenInfoReqMsg: (_, { store }) => ({ token: tokenOf(store).token }),

  CmdPlayerPushTokenUpdateReqMsg({ token }, { store }) {
    tokenOf(store).token = token;
    return { token };
  },
};
