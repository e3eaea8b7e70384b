import { randomBytes } from 'node:crypto';
import type { PlatformLogin } from './hosts/Backing';
import type { Account, Accounts } from './accounts';
import { now } from './protocol';

const secret = (): string => randomBytes(16).toString('hex');

/** Signs somebody in as a platform does, which has seen who he is. */
export function signIn(account: Account): PlatformLogin {
  const sign = secret();
  account.platform = { coins: 0, ...account.platform, sign };
  return { uid: account.id, sign, timeStamp: now(), username: account.name };
}

/** Whom a platform has signed in so. Some give clients a code in place of an id, and it counts once. */
export function signedIn(accounts: Accounts, uid: string, sign: string): Account | undefined {
  const account = accounts.all.find(({ platform }) => platform?.sign === sign);
  if (!account?.platform || (uid && uid !== account.id)) return undefined;
  if (!uid) {
    account.platform.sign = undefined;
    account.platform.sessionKey = secret();
  }
  return account;
}
