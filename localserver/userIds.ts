import { createHash } from 'node:crypto';
import type { Account, Accounts } from './accounts';

/** Bytes of an id, which messages keep in 64 bits with a sign. */
const LENGTH = 7;

/**
 * By which clients name their account after the login. Their requests bring no other proof, so it comes from the account's key
 * and nobody can guess it.
 */
export const userIdOf = ({ key }: Pick<Account, 'key'>): bigint =>
  BigInt(
    `0x${createHash('sha256')
      .update(`user ${key}`)
      .digest('hex')
      .slice(0, 2 * LENGTH)}`,
  );

export const accountOf = (accounts: Accounts, userId: bigint): Account | undefined =>
  accounts.all.find((account) => userIdOf(account) === userId);
