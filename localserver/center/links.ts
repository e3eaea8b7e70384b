import type { Handlers } from '../accounts';
import type { People } from '../people';

/** Players may be known to a publisher by one key in all editions. On this machine nobody needs it. */
export const answersFor = (people: People): Handlers => ({
  CmdUserPlayerSyncronizeReqMsg: ({ cmdUser }) => ({ success: !!people.byKey(cmdUser.linkKey) }),
});
