import type { Account, Role } from '../../accounts';
import { today } from '../daily';
import type { Store } from '../Store';

/** `status` while the reward of the day can still be earned or taken. */
const OPEN = 1;

const latest = (store: Store) => store.note('friend help', () => ({ day: 0 }));

/** Each day friends can help the player to a reward. */
export function offerHelp(store: Store): void {
  const own = latest(store);
  if (own.day === today()) return;
  own.day = today();
  store.put('CmdShareFriendHelp', { status: OPEN, tlCmdFriendHelp: [] });
}

/** Once a day from each account. */
export function takeHelp(store: Store, { roles }: Account, helper: Role): void {
  offerHelp(store);
  const { status, tlCmdFriendHelp } = store.get('CmdShareFriendHelp')!;
  if (status !== OPEN || tlCmdFriendHelp.some(({ userId }) => roles.some(({ id }) => id === userId))) return;
  const { img } = helper.store.get('CmdPlayer')!;
  store.put('CmdShareFriendHelp', { tlCmdFriendHelp: [...tlCmdFriendHelp, { userId: helper.id, img }] });
}
