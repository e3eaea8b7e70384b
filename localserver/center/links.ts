import type { Handlers } from '../accountServer';
import type { Accounts } from '../accounts';

/** Players may be known to a publisher by one key in all editions. On this machine nobody needs it. */
export const answersFor = (accounts: Accounts): Handlers => ({
  CmdUserPlayerSyncronizeReqMsg: ({ cmdUser }) => ({ success: !!accounts.byKey(cmdUser.linkKey) }),
});
